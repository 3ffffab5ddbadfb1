#include "game/battle_ui/icon_stats_tank.h"

#include <cmath>

#include "engine/language/language.h"
#include "engine/time/clock.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"

namespace ZD {

static const engine::Registered<IconStatsTank> registered;

void IconStatsTank::Fields(engine::FieldList& f) {
  f("stats", stats)("text", text)("icon", icon)("labelValue", labelValue)("effectTimeCounter", effectTimeCounter);
}

void IconStatsTank::UpdateStats(float percentStats) {
  percent += percentStats;
  const double shown = std::nearbyint(percent * 10000.0) / 100;
  if (shown <= 0) return DisableIcon();
  icon->SetEnabled(true);
  labelValue->SetText(engine::NumberText(shown) + "%");
  object.SetActive(true);
}

void IconStatsTank::DisableIcon() {
  percent = 0;
  icon->SetEnabled(false);
  labelValue->SetText("");
  effectTimeCounter->SetActive(false);
  object.SetActive(false);
}

std::string IconStatsTank::Meaning() const {
  return percent > 0 && object.IsActive() ? engine::Translate(text, labelValue->Text()) : "";
}

void IconStatsTank::UpdateTimerCounter(float time) {
  object.SetActive(true);
  if (time <= cachedTime) return;
  cachedTime = time;
  effectTimeCounter->SetActive(true);
}

void IconStatsTank::OnUpdate() {
  if (cachedTime <= 0) return;
  cachedTime -= engine::DeltaTime();
  effectTimeCounter->SetActive(cachedTime > 0);
  icon->SetEnabled(cachedTime > 0);
}

}  // namespace ZD
