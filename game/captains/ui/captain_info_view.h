// The panel that shows one captain: figure, rank, numbers and skill. One who hasn't joined is shown as they would.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "game/captains/info_captain.h"

namespace engine {
class Image;
class Label;
class ParticleSystem;
class Skeleton;
class Slider;
}  // namespace engine

namespace ZD {

// One number, with what the next upgrade adds to it.
class UIInfoAttributeCaptain : public engine::Component {
 public:
  void LoadCaptain(ECaptain captain);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> lbMessage;
  engine::Ref<engine::Slider> bgFill;  // of the level
  ECaptainStat type = ECaptainStat::Level;
};

class InfoSkillCaptain : public engine::Component {
 public:
  void LoadCaptain(ECaptain captain);
  void Fields(engine::FieldList& f) override;

 private:
  void OpenPopupUpgradeSkill();

  engine::Ref<engine::Image> iconSkill;
  engine::Ref<engine::Label> lbSkillName, lbSkillLv;
  engine::Ref<engine::Object> arrowUpgradeSkill;
  ECaptain captainSelect{};
};

// It follows what happens to its captain by itself.
class CaptainInfoView : public engine::Component {
 public:
  void Select(ECaptain captain);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void LoadInfoCaptain();
  void RefreshSpineCaptain();
  void SelectCurrentCaptain();

  engine::Ref<engine::Skeleton> skeletonGraphic;
  engine::Ref<engine::Label> lbCaptainName;
  engine::Ref<engine::Image> imgRank;
  std::vector<engine::Ref<UIInfoAttributeCaptain>> lstInfoAttribute;
  engine::Ref<InfoSkillCaptain> infoSkill;
  engine::Ref<engine::ParticleSystem> effectSelectCaptain;
  ECaptain captainSelect{};
};

}  // namespace ZD
