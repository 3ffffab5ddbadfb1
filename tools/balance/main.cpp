// Makes the large tables of numbers in assets/data/ from the curves and items beside it, and says how the game comes
// out for somebody who pays nothing. Run it in the project's folder:
//   tools/balance/run
//   build/play/survey --seeds 9 3 | tools/balance/run --fit
#include <cstdio>
#include <exception>
#include <iostream>
#include <string_view>

#include "tools/balance/fit.h"
#include "tools/balance/makers.h"

int main(int count, char** words) try {
  const bool fits = count == 2 && std::string_view(words[1]) == "--fit";
  if (count > 1 && !fits) {
    std::fputs("balance [--fit < WHAT_SURVEY_PRINTED]\n", stderr);
    return 1;
  }
  if (fits) balance::Fit(std::cin);
  balance::MakeCampaign();
  balance::MakeUpgrades();
  balance::MakeEquipment();
  balance::MakeSeasons();
  balance::MakeCaptains();
  balance::MakeProducts();
  balance::MakeRewards();
  balance::MakeBossStages();
  if (!fits) balance::Report();
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
