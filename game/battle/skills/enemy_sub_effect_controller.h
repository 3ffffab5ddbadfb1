// Some kinds of enemy poison the vehicle when they hurt it. A table says which, and how badly; equipment protects.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/map.h"
#include "game/core/sole.h"
#include "game/data/tables/table.h"

namespace ZD {

class BaseTank;
class GameUnit;
enum class EEnemyDebuffEffect;

struct EnemyPoisionEffect {
  float RateExcute = 50;       // of hits; 100 is all
  float PercentDamage = 0.3f;  // of the hit's damage, each tick
  float Duration = 10, DamageInterval = 1;
  void Fields(engine::FieldList& f);
};

struct EnemySubEffectData {
  engine::Map<std::string, EnemyPoisionEffect> dictPoisionEffect;  // by the page of the encyclopedia: EN_7, BO_2, OT_30
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<EnemySubEffectData> subEffectData;
}

class EnemySubEffectController : public engine::Component {
 public:
  static inline Sole<EnemySubEffectController> Instance;  // none outside of battles

  void SetTank();  // once the battle has its vehicle

  void OnCreated() override;

 private:
  void OnTankTakeDamage(GameUnit* source, float damage, bool checkPoison);
  void CheckPoision(const std::string& key, float damage);
  bool CanExcute(EEnemyDebuffEffect type, float chance) const;
  float CaCulateDamage(EEnemyDebuffEffect type, float damage) const;

  engine::Ref<BaseTank> tank;
};

}  // namespace ZD
