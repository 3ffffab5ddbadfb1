#include "game/modes/escort/rada_escort.h"

#include "game/battle_ui/hud/indicator_element.h"
#include "game/modes/escort/map_escort.h"

namespace ZD {

static const engine::Registered<RadaEscort> registered;

void RadaEscort::Fields(engine::FieldList& f) {
  Radar::Fields(f);
  f("spriteIndicator", spriteIndicator);
}

void RadaEscort::Init(float initTime) {
  ShowRadar(true, initTime);
  ShowIndicators();
}

void RadaEscort::ShowIndicators() {
  HiddenIndicator();
  if (const MapEscort* map = MapEscort::Current())
    AddIndicator().SetTargetTracking(*map->targetParking, spriteIndicator, offsetScreen);
}

}  // namespace ZD
