// A plain picker of zones, whose button loads the battle that is set without a curtain. The template is
// Home/ZonePicker.
#include "engine/core/world.h"
#include "engine/time/tween.h"
#include "engine/ui/label.h"

namespace ZD {

using engine::EEase;

class ZoneItem : public engine::Component {
 public:
  void SetDescription(const engine::TextKey& key) { description->SetKey(key); }
  void Show() { engine::ScaleTo(Card(), 1, 0.3f).Ease(EEase::OutBack); }
  void Away() { engine::ScaleTo(Card(), awayScale, 0.3f).Ease(EEase::Linear); }

  void Fields(engine::FieldList& f) override { f("description", description)("awayScale", awayScale); }

 private:
  engine::Transform& Card() const { return object.Children().front()->transform; }

  engine::Ref<engine::Label> description;
  float awayScale = 0.8f;
};

class BossUI : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("zoneContent", zoneContent)("zoneDescriptions", zoneDescriptions)("zoneNames", zoneNames);
    f("txtZoneName", txtZoneName)("txtZoneStage", txtZoneStage)("currentZone", currentZone);
    f("ZonesIndexChanged", &BossUI::ZonesIndexChanged)("ButtonPlay_Clicked", &BossUI::ButtonPlay_Clicked);
  }

  void OnStarted() override {
    const auto zones = zoneContent->Children();
    if (zones.size() == zoneDescriptions.size())
      for (size_t i = 0; i < zones.size(); ++i) zones[i]->Need<ZoneItem>().SetDescription(zoneDescriptions[i]);
    ZonesIndexChanged(currentZone);
  }

 private:
  ZoneItem* Item(int index) const {
    const auto zones = zoneContent->Children();
    return index >= 0 && index < std::ssize(zones) ? zones[index]->Get<ZoneItem>() : nullptr;
  }

  void ZonesIndexChanged(int index) {
    if (ZoneItem* left = Item(currentZone)) left->Away();
    if (ZoneItem* chosen = Item(index)) chosen->Show();
    currentZone = index;
    if (index < 0 || index >= std::ssize(zoneNames)) return;
    txtZoneName->SetText(engine::Format("{0}. {1}", index + 1, engine::Translate(zoneNames[index])));
    txtZoneName->transform.SetLocalScale({0.01f, 0.1f, 1});
    engine::ScaleTo(txtZoneName->transform, 1, 0.4f).Ease(EEase::OutBack);
    txtZoneStage->SetKey("txt_zone_stage");
  }

  void ButtonPlay_Clicked() { object.world.LoadScene("Game"); }

  engine::Ref<engine::Object> zoneContent;
  std::vector<engine::TextKey> zoneDescriptions, zoneNames;
  engine::Ref<engine::Label> txtZoneName, txtZoneStage;
  int currentZone = 0;
};

static const engine::Registered<ZoneItem> registeredItem;
static const engine::Registered<BossUI> registered;

}  // namespace ZD
