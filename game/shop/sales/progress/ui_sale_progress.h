// The popups that sell the offers of an hour.
#pragma once

namespace ZD {

struct InfoPackSale;

void OpenPopupSale(const InfoPackSale& offer);  // the one of its kind
void ClosePopupSale();

}  // namespace ZD
