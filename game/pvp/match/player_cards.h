// How the two players of a match are shown: before it on a card, in it in a box.
#pragma once

#include <deque>
#include <string>

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Group;
class Image;
class Label;
}  // namespace engine

namespace ZD {

class VehiclePreview;
struct ReadyPVPMessage;
enum class EVehicleId;
enum class IDSkill;

// With the gun and the drones that the card names. An unknown vehicle is the first one, an unknown gun the plain one.
void ShowVehicleOf(VehiclePreview& preview, const ReadyPVPMessage& card, EVehicleId vehicle);
EVehicleId VehicleOf(const ReadyPVPMessage& card);

class UIInfoPlayerPVP : public engine::Component {
 public:
  virtual void LoadInfo(const ReadyPVPMessage& card);
  void Fields(engine::FieldList& f) override;

 protected:
  void LoadOtherUser(const ReadyPVPMessage& card);  // tells no more than the level and the weapons

 private:
  void LoadLevelAndVehicle(const ReadyPVPMessage& card, EVehicleId vehicle);

  engine::Ref<engine::Image> _imgAvatar, _imgFrame, _imgHonor;
  engine::Ref<engine::Label> _txtHonor, _txtName, _txtLevel;
  engine::Ref<VehiclePreview> preview;
  engine::Ref<engine::Object> mainGunAnimation;
};

class UIInfoOtherPlayerPVP : public UIInfoPlayerPVP {
 public:
  void LoadInfo(const ReadyPVPMessage& card) override;
  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  engine::Ref<engine::Group> _group;
  engine::Ref<engine::Object> _gLoading;
};

class IconPVPInfo : public engine::Component {
 public:
  void InitInfo();  // the player's own
  void InitInfo(const ReadyPVPMessage& opponent);
  void UpdateValueHP(float current, float maximum);
  void AddSkill(IDSkill skill);  // each has its turn below the box
  void ShowUserInfo();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { lstSkills.clear(); }

 private:
  engine::Routine ShowSkills();

  engine::Ref<engine::Label> lbPlayerName, lbValueHPBar;
  engine::Ref<engine::Object> iconHpBar;
  engine::Ref<engine::Image> iconSkillReceive, iconAvatar, iconFrame;
  std::deque<IDSkill> lstSkills;  // the first is being shown
  std::string userId;
};

}  // namespace ZD
