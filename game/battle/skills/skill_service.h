// The skills of one battle: which have been taken, how one is put to work, and who draws the next. To grant one, call
// GameplayManager::AddSkill.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/component.h"
#include "game/battle/skills/skill_controller.h"
#include "game/core/sole.h"

namespace ZD {

class BaseTank;
enum class EFxDebuff;
enum class EFxSkillType;
enum class EModeGamePlay;

class SkillService : public engine::Component {
 public:
  static inline Sole<SkillService> Instance;  // none outside of battles

  void Init();        // the vehicle stands, with the skills that it brings
  void ResetSkill();  // for another battle in the same scene

  void AddSkill(IDSkill skill) { lstSkillActive.push_back(skill); }  // only counts it
  void ExcuteSkill(IDSkill skill, BaseTank* tank);                   // only puts it to work

  const std::vector<IDSkill>& ActiveSkills() const { return lstSkillActive; }  // each take, in order
  int GetValueSkill(IDSkill skill) const;                                      // how often it was taken
  int GetTotalSkillInLevel() const { return static_cast<int>(lstSkillActive.size()); }

  // Who draws in this battle; the others are none, and against bosses all are.
  SkillController_ModeCampaign* skill_Campaign() const { return ControllerAs<SkillController_ModeCampaign>(); }
  SkillController_ModeSurvival* skill_Survival() const { return ControllerAs<SkillController_ModeSurvival>(); }
  SkillController_ModeEscort* skill_Escort() const { return ControllerAs<SkillController_ModeEscort>(); }
  void DropSkill(const engine::Vec3& position);  // a draw, and a pickup if it gives one

  // The templates of strikes on enemies and of debuffs on the vehicle; none for a kind without one.
  static engine::Object* GetFxSkill(EFxSkillType type);
  static engine::Object* GetFxDebuff(EFxDebuff type);

  void OnCreated() override;
  void OnDisabled() override { Instance = nullptr; }

 private:
  template <class T>
  T* ControllerAs() const {
    return dynamic_cast<T*>(controller.get());
  }

  std::vector<IDSkill> lstSkillActive;
  std::shared_ptr<SkillController> controller;
};

// Who draws in the battles of a mode; without one they give no skills. Written in the mode's own .cpp:
//   static const ModeSkills<SkillController_ModeEscort> skills{EModeGamePlay::ESCORT};
struct SkillsOfMode {
  SkillsOfMode(EModeGamePlay mode, std::shared_ptr<SkillController> (*make)());
};
template <class T>
struct ModeSkills : SkillsOfMode {
  explicit ModeSkills(EModeGamePlay mode)
      : SkillsOfMode(mode, []() -> std::shared_ptr<SkillController> { return std::make_shared<T>(); }) {}
};

}  // namespace ZD
