#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/battle/effects/pool_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// Mends the vehicle that stays in it, bit by bit, until it is used up.
class HealingFactor : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("waveHealValue", waveHealValue)("waveNumb", waveNumb)("waveDelay", waveDelay)("soundGetItem", soundGetItem);
    f("OnUsedUp", OnUsedUp);
  }

  void OnEnter(engine::Collider& other) override {
    const GameUnit* unit = BossKillZone::IsPlayer(other) ? GameUnit::Of(other) : nullptr;
    if (!unit || !unit->IsAlive()) return;
    isImpactPlayer = true;
    tank = dynamic_cast<BaseTank*>(GameUnit::Of(other));
  }

  void OnExit(engine::Collider& other) override {
    if (!BossKillZone::IsPlayer(other)) return;
    isImpactPlayer = false;
    tank = nullptr;
  }

  void OnFrame() override {
    if (waveHealed > waveNumb || !isImpactPlayer) return;
    timer += engine::DeltaTime();
    if (timer >= waveDelay && tank && tank->IsAlive()) Heal();
  }

 private:
  void Heal() {
    timer = 0;
    tank->AddCurrentHp(tank->HP() * waveHealValue / 100);
    PoolManager::Instance->GetFxReceiveDropResources(tank->object);
    SoundManager::PlaySoundFx(soundGetItem);
    if (++waveHealed > waveNumb) OnUsedUp.Raise();
  }

  float waveHealValue = 1;  // percent of the full hit points
  int waveNumb = 5;         // it heals once more than this
  float waveDelay = 1;
  engine::Asset<engine::Sound> soundGetItem;
  engine::Event<> OnUsedUp;

  int waveHealed = 0;
  float timer = 0;
  bool isImpactPlayer = false;
  engine::Ref<BaseTank> tank;
};

static const engine::Registered<HealingFactor> registered;

}  // namespace ZD
