// The levels of the current zone as a row of markers, with a boss at every fifth.
#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/data/tables/data_zone.h"
#include "game/profile/player.h"
#include "game/ui/rewards/reward_look.h"

namespace ZD {

class UIZoneProgressPreview : public engine::Component {
 public:
  void ShowData() {
    const int current = Player::Instance->CurrentLevel;
    const int length = Tables::zone->GetZoneConfig(Player::Instance->CurrentZone).zoneLength;
    txtWaveCount->SetText(engine::Format("{0} {1}/{2}", engine::Translate("title_wave"), current, length));
    for (int wave = 1; wave <= std::ssize(tranWaves); ++wave) {
      const auto parts = tranWaves[wave - 1]->Children();
      engine::Image& marker = parts[0]->Need<engine::Image>();
      marker.picture = Utils::GetSpriteWave(wave - current, wave % 5 == 0);
      marker.UseNativeSize();
      parts[1]->SetActive(wave == current);
    }
  }

  void Fields(engine::FieldList& f) override { f("txtWaveCount", txtWaveCount)("tranWaves", tranWaves); }
  void OnStarted() override { ShowData(); }

 private:
  engine::Ref<engine::Label> txtWaveCount;
  std::vector<engine::Ref<engine::Object>> tranWaves;  // each with its picture and its highlight
};

static const engine::Registered<UIZoneProgressPreview> registered;

}  // namespace ZD
