// Notes what a unit tells of itself: for tests.
#pragma once

#include "game/units/game_unit.h"
#include "game/units/messages.h"

namespace ZD {

// Keeps the latest health and damage and counts deaths twice over: deaths from the unit's own
// event, news from the message shared by all units, which counts whichever unit it tells of.
struct TestHearer : engine::Referable {
  float hp = 0, damage = 0;
  int deaths = 0, news = 0;
  explicit TestHearer(GameUnit& unit) {
    unit.OnChangeHP.Add(this, &TestHearer::OnHp);
    unit.OnTakeDamage.Add(this, &TestHearer::OnDamage);
    unit.OnUnitDie.Add(this, &TestHearer::OnDie);
    Messages::UnitDie.Listen(this, &TestHearer::OnNews);
  }
  void OnHp(float value, GameUnit&) { hp = value; }
  void OnDamage(float value, GameUnit&) { damage = value; }
  void OnDie(GameUnit&) { ++deaths; }
  void OnNews(GameUnit&) { ++news; }
};

}  // namespace ZD
