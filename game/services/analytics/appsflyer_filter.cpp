/*
 * Puts two checks before the attribution service: the login day read from the stored calendar, and
 * a mark "af_" plus the key for events that go out once.
 */
#include "game/services/analytics/appsflyer_filter.h"

#include "engine/device/analytics.h"
#include "engine/device/service.h"
#include "engine/store/store.h"

namespace ZD::Analytics {

using engine::Store;

bool IS_Pushed(const std::string& key) { return Store::Current().Has("af_" + key); }
void Temp_Save(const std::string& key) { Store::Current().Set("af_" + key, 1); }

std::optional<int> LoginDay(const char* record) {
  engine::Data calendar;
  if (!engine::ParseJson(Store::Current().GetText(record), calendar)) return {};
  const engine::Data& day = calendar["RealityDayLogin"];
  if (!day.IsNumber()) return {};
  return static_cast<int>(day.AsInt());
}

void AppsflyerFilter(const std::string& key, bool multi, int timeLimit) {
  // An unknown day counts as one past the limit: with a limit of 1 it becomes 2, and the event is
  // dropped.
  if (timeLimit > 0 && LoginDay().value_or(timeLimit + 1) > timeLimit) return;
  if (!multi && IS_Pushed(key)) return;
  engine::Service<engine::Attribution>().Log(key, {{"af_quantity", "1"}, {"a_pembrin", "1"}});
  if (!multi) Temp_Save(key);
}

}  // namespace ZD::Analytics
