/*
 * Walks the placed things of a map plan and sums them up into one record, whose keys are the field
 * names that WaveCampaign reads. Enemies come from a recursive count over components, children and
 * the templates that waves name, while the other totals go by the placed things alone. One counter
 * serves the whole plan, so a template named by many waves is worked out once.
 */
#include "game/battle/maps/text/map_totals.h"

#include <algorithm>

#include "engine/core/map.h"
#include "game/battle/maps/text/map_values.h"
#include "game/battle/maps/text/template_facts.h"

namespace ZD {

namespace {

using engine::Data;

// All whose fall is counted as a kill: units that pay for it, and the waves of spawners that don't go on for ever.
class EnemyCounter {
 public:
  EnemyCounter(const MapPlan& plan, const MapLegend& legend) : plan(plan), forms(legend.WaveForms()) {}

  int In(const Data& object) {
    int count = 0;
    bool isBoss = false;
    for (const auto& [name, fields] : object["components"].AsObject()) {
      isBoss = isBoss || fields["unitType"].AsText() == "Boss";
      if (!fields["Loop"].AsBool(DefaultFields(name)["Loop"].AsBool())) count += InWaves(fields);
    }
    // An object with a boss component doesn't count itself, yet its waves and children still do;
    // each child is judged by its own components.
    if (!isBoss && object["components"].Find("DropResources_ModeCampaign")) ++count;
    for (const auto& [name, child] : object["children"].AsObject()) count += In(child);
    return count;
  }

 private:
  int InWaves(const Data& data) {
    int count = 0;
    for (const Data& element : data.AsList()) count += InWaves(element);
    for (const auto& [name, member] : data.AsObject()) count += InWaves(member);
    if (!data.IsObject()) return count;
    // The first form that fits wins. A count of 3 for an enemy that pays and carries two more that
    // pay adds 3 * (1 + 2) = 9.
    const auto form = std::ranges::find_if(
        forms, [&](const MapWaveForm& one) { return data[one.enemy].IsText() && data[one.count].IsNumber(); });
    return form == forms.end() ? count : count + int(data[form->count].AsInt()) * Of(data[form->enemy].AsText());
  }

  // With the troops that it carries.
  int Of(const std::string& enemy) {
    // The 0 goes in before the template is walked, so one that spawns itself finds it and the
    // recursion ends. The iterator stays valid while deeper calls insert, as this is a std::map.
    auto [found, isNew] = counted.try_emplace(enemy, 0);
    if (isNew) found->second = In(*plan.Template(enemy));
    return found->second;
  }

  const MapPlan& plan;
  const std::vector<MapWaveForm>& forms;
  std::map<std::string, int> counted;
};

Data ThingsWith(const MapPlan& plan, const std::string& component) {
  // The brackets keep the result a list even for one match or none; a bare reference would give a
  // single value or null.
  return MapValues(plan, plan.root).Value("[@*" + component + "]");
}

}  // namespace

Data MapTotals(const MapPlan& plan, const MapLegend& legend) {
  EnemyCounter counter(plan, legend);
  int enemies = 0, stations = 0, bosses = 0, houses = 0, hitables = 0;
  engine::Map<std::string, int> missions;
  for (const MapThing& thing : plan.things) {
    float said = 0;
    // A readable "counts" replaces the whole count, with its fraction cut off.
    enemies += ReadMapNumber(thing.recipe->Option("counts"), said) ? int(said) : counter.In(*thing.whole);
    bosses += thing.Is("boss");
    stations += thing.Is("target") && !thing.Is("boss");
    ForEachComponent(*thing.whole, [&](const std::string& name, const Data& fields) {
      houses += fields["unitType"].AsText() == "Building" && !thing.Is("target");
      hitables += fields["unitType"].AsText() == "Hitable";
      if (name == "FxPrison") ++missions["HousePrision"];
      if (name == "MissionHouse_Campaign" && fields["houseMission"].IsText())
        ++missions[fields["houseMission"].AsText()];
    });
  }
  Data::List houseMission;
  for (const auto& [house, quantity] : missions)
    houseMission.push_back(Data::Members{{"eHouse", house}, {"quantity", quantity}});
  return Data::Members{{"totalEnemy", enemies},
                       {"totalHouse", houses},
                       {"totalStation", stations},
                       {"totalBoss", bosses},
                       {"totalHitable", hitables},
                       {"houseMission", std::move(houseMission)},
                       {"unitCanDropSkill", ThingsWith(plan, "DropSkill_WaveCampaign")},
                       {"freeSkillHouses", ThingsWith(plan, "FreeSkillHouse")}};
}

}  // namespace ZD
