// Makes the large tables of numbers in assets/data/ from the curves and items beside it, and says how the game comes
// out for somebody who pays nothing. Run it in the project's folder: tools/balance/run
#include "tools/balance/makers.h"

int main() {
  balance::MakeCampaign();
  balance::MakeUpgrades();
  balance::MakeEquipment();
  balance::MakeSeasons();
  balance::MakeProducts();
  balance::Report();
}
