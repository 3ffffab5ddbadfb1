// The ways into the season's windows.
#pragma once

namespace ZD {

class UIBase;

enum class ECategoryEventExhcange { Login, Quest, Exhchange };  // the tabs of its window

UIBase* ShowUIExchangeRewardsEvent(ECategoryEventExhcange category = ECategoryEventExhcange::Exhchange);
void GoToExchange();  // from any other window, which closes

void ShowUIPackIAPEvent();   // the shop
void ShowLostPostSale();     // parcels and letters for money
void ShowUIPackBossEvent();  // tickets

}  // namespace ZD
