// How a substat reads, on equipment, vehicles and captains.
#pragma once

#include <string>
#include <string_view>

namespace ZD::SubstatsHelper {

// The sentence of a substat's text, {Type:INCREASE_ATK}{Percent:10}. Empty for a type that has none.
//
// The languages keep the sentences under "substats_" and the type, with the parameters in them by name: "+{Amount}
// attack". {Amount} is what the substat gives, with a percent sign where it is a percentage. Types of enemies and
// skills come out by their names. {TwiceLucky} is what is left of a PercentRate that must come up twice.
std::string GetLocalizationSubstats(std::string_view substats);

}  // namespace ZD::SubstatsHelper
