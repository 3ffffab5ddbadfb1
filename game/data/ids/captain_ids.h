// The captains, their skins and what raises them. Numbers and names are stored and sent: they never change.
#pragma once

namespace ZD {

enum class ECaptain {
  Oren_Talvik,
  Mirela_Dostan,
  Kofa_Renbri,
  Dex_Vorhan,
  Pavo_Krendt,
  Holt_Beznik,
  Sariel_Vont,
  Tamsk_Orrel,
  Evrin_Mald,
  Iskra_Penn,
  Leska_Drom,
  Gorn_Vally,
  Neva_Strale,
  Ulla_Brenk,
  Zarek_Quill,
  Tova_Orrel,
  Bram_Vally,
  Dorin_Kasket,
  Trevane,
  Tavi_Mald
};
enum class ESkinCaptain { Skin_0, Skin_1, Skin_2, Skin_3, Skin_4, Skin_5, Skin_6, Skin_7, Skin_8 };
enum class EResourceCaptain { Dog_Tag, Medal, Piece_of_Soul };

}  // namespace ZD
