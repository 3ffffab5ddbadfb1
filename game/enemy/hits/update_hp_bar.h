// Shows how much its unit has left, for a while after each hit. Wired to the unit's OnHpChanged.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace ZD {

class EnemyHPBar;
class GameUnit;

class UpdateHPBar : public engine::Component {
 public:
  engine::Ref<GameUnit> Owner;                     // the nearest above unless said
  engine::Ref<engine::Object> ReferenceTransform;  // the owner unless said
  engine::Ref<EnemyHPBar> hpbarPrefab;
  engine::Vec3 Offset{0, 1};
  bool EnableHPBarWhenNotFullHP = true;  // hides itself; else it stays to the end
  float AutoHideHPBarTime = 3;

  void OnHpChangedHandler(float currentHp, float hp);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnLateFrame() override;
  void OnDisabled() override { Hide(); }

 private:
  void Hide();
  engine::LifeRef<EnemyHPBar> hpBar;
  float time = 0;  // since the last change
};

}  // namespace ZD
