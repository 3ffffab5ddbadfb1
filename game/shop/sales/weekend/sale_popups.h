// The ways to where a sale applies. The popups of the single sales stand beside them.
#pragma once

namespace ZD {

void OpenShopCash();  // these two close all popups
void OpenShopIngradient();
void OpenPopupEventSaleCoin();

}  // namespace ZD
