/*
 * Turns a substat record into a sentence: the type selects a translated template, and each
 * parameter in braces is replaced from the record. The template decides the order and which
 * parameters appear.
 */
#include "game/data/items/substat_texts.h"

#include <cmath>

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/time/format.h"
#include "game/core/utils/brace_text.h"
#include "game/core/utils/percent_text.h"

namespace ZD::SubstatsHelper {

using engine::Translate;
using Helper::SubStats;

static std::string TwiceLucky(const SubStats& record) {
  // The chance, in percent, of two hits in a row, rounded to one decimal: 50 gives 2500 / 10 =
  // 250, then 25; 33 gives 108.9, rounded to 109, then 10.9.
  const double rate = Helper::ParseFloat(record.At("PercentRate"));
  return engine::NumberText(std::nearbyint(rate * rate / 10) / 10);
}

static std::string GetParamValue(const SubStats& record) {
  // A plain Value wins over a percentage when a record has both.
  if (const std::string* value = record.Find("Value")) return *value;
  for (const char* key : {"Percent", "DamagePercent"})
    if (const std::string* percent = record.Find(key)) return Utils::WithPercentSign(*percent);
  return {};
}

static std::string Shown(const SubStats& record, const std::string& parameter) {
  if (parameter == "Amount") return GetParamValue(record);
  if (parameter == "TwiceLucky") return TwiceLucky(record);
  const std::string* value = record.Find(parameter);
  // A parameter that the record lacks stays visible in its braces.
  if (!value) return "{" + parameter + "}";
  if (parameter.starts_with("EnemyType")) return Translate("enemy_type_" + *value);
  if (parameter == "IdSkill") return Translate("skill_name_" + *value);
  return *value;
}

std::string GetLocalizationSubstats(std::string_view substats) {
  const SubStats record = Helper::GetSubStats(substats);
  const std::string key = "substats_" + record.At("Type");
  if (!engine::World::Current().Part<engine::Language>().Has(key)) return {};
  std::string_view sentence = Translate(key);
  std::string text;
  while (!sentence.empty()) {
    const size_t open = std::min(sentence.find('{'), sentence.size());
    // With no brace left, open is the end of the sentence and close is npos, so the rest is added
    // and the loop ends. An unclosed brace is dropped with all that follows it.
    const size_t close = sentence.find('}', open);
    text += sentence.substr(0, open);
    if (close == sentence.npos) break;
    text += Shown(record, std::string(sentence.substr(open + 1, close - open - 1)));
    sentence.remove_prefix(close + 1);
  }
  return text;
}

}  // namespace ZD::SubstatsHelper
