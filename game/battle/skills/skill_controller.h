// Which skills a battle hands out. A draw picks one of five groups by weight and a skill of it by chance; each mode
// limits in its own way how much a run can get. Drawing grants nothing: the caller makes a pickup of it.
#pragma once

#include <array>
#include <optional>
#include <vector>

#include "game/data/ids/skill_ids.h"

namespace ZD {

class SkillController {
 public:
  using Skills = std::vector<IDSkill>;
  enum EGroup { A, B, C, STATS_UP, HEALING };  // more bullets, effects of hits, the other powers; boosts; mending
  struct Group {
    Skills skills;
    float rate = 0;
    int left = 1;  // draws
  };
  using Groups = std::array<Group, 5>;

  virtual ~SkillController() = default;
  virtual void LoadSkill(const Skills& taken) = 0;   // a run begins, with those
  virtual std::optional<IDSkill> RandomSkill() = 0;  // none when the run gets no more, or none now
  void AddSkill(IDSkill skill) { generateSkill.push_back(skill); }
  const Group& GetGroup(EGroup group) const { return groups[group]; }

 protected:
  static Groups CampaignGroups();
  // None when no group has anything left, or when nothing is drawn by its own weight.
  static Group* DrawGroup(Groups& from, float rateOfNothing = 0);
  IDSkill HandOut(Group& group);

  Groups groups;
  Skills generateSkill;  // all that the run has been handed
  int counterSkill = 0;
};

// So many skills in a level, and of the groups A, B and C one each at most.
class SkillController_Level : public SkillController {
 public:
  void SetMaxSkill(int most) { MaxSkill = most; }
  std::optional<IDSkill> RandomSkill() override;

 protected:
  // A group that one of the owned skills belongs to loses it, and half of its weight to boosts and mending.
  void Load(Groups fresh, const Skills& taken, const Skills& owned);

 private:
  int MaxSkill = 0;
};

// Also of the tutorial and of PVP.
class SkillController_ModeCampaign : public SkillController_Level {
 public:
  void LoadSkill(const Skills& taken) override;
  // For the offer at a free skill's house: any that the run hasn't had, whatever its group has given. Changes nothing.
  std::optional<IDSkill> GetAdsSkill() const;
  void ReceviceFreeSkill(IDSkill skill);  // the one that was chosen there

 private:
  static Groups ZoneGroups();
};

class SkillController_ModeEscort : public SkillController_Level {
 public:
  void LoadSkill(const Skills& taken) override;
};

// Any kill may give one, and none does for a while after that. In time a run can get all of A, B and C.
class SkillController_ModeSurvival : public SkillController {
 public:
  void LoadSkill(const Skills& taken) override;
  std::optional<IDSkill> RandomSkill() override;

 private:
  int maxSkill = 0;
  float percentFalseDropSkill = 0;
  double endOfPause = 0;  // in game time
};

}  // namespace ZD
