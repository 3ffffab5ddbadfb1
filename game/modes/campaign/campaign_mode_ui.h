// The campaign's part of the battle's screen: the level's name, the coins, how far the missions are, and the clock.
#pragma once

#include <span>
#include <vector>

#include "engine/core/bus.h"
#include "engine/core/component.h"
#include "engine/core/object.h"

namespace engine {
class Label;
}

namespace ZD {

enum class EMissionCampaign;
class IconEventInGame;
class UIMissionIcon;

class CampaignModeUI : public engine::Component {
 public:
  // Missions that can be watched. Their icons hear their key on "EVENT_UPDATE_UI_CAMPAIGN" when something was counted.
  struct Icon {
    EMissionCampaign mission;
    const char *key, *picture, *caption;
  };
  static std::span<const Icon> Icons();
  static constexpr const char* ICON_COIN = "COIN";

  static void UpdateItem1();  // of the season
  static void UpdateItem2();

  void Init();  // once the battle's rewards are there

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnLateFrame() override;

 private:
  void AddIcon(const char* key, const char* picture, const char* caption);
  void UpdateCoin();
  void Update(EMissionCampaign mission);
  void ShowEventItems();

  engine::Ref<engine::Label> textTitleCampaign, textTiming;
  engine::Ref<engine::Object> parentMission;
  engine::Ref<UIMissionIcon> iconTemplates;
  engine::Ref<IconEventInGame> iconItem1, iconItem2;
  std::vector<engine::Ref<engine::Object>> icons;
  int shownSecond = -1;
};

namespace Messages {
inline constexpr engine::Message<std::string> EVENT_UPDATE_UI_CAMPAIGN{
    "EVENT_UPDATE_UI_CAMPAIGN"};  // the key of the icon
}  // namespace Messages

}  // namespace ZD
