// A picture with a number that follows the battle: the coins collected, or how far one of the level's missions is.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/time/timer.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class UIMissionIcon : public engine::Component {
 public:
  // Of the CampaignModeUI's icons.
  void ListenEvent_UICampaign(std::string_view key, std::string_view picture);
  void InitTimingBattle();                 // the battle's clock in place of a count
  void SetCaption(std::string_view text);  // what is counted, in a word

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void UpdateUI_Campaign(std::string key);
  void UpdateData();
  void ShowTiming();

  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Label> labelText, caption;
  std::string dataReceive;
  engine::Timer timing;
};

}  // namespace ZD
