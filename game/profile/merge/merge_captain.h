// Captain DNA, which merging captains costs. It lives in the store.
#pragma once

namespace ZD::MergeCaptainController {

int QuantityADN();
void AddADN(int count);  // a negative one spends; "EVENT_ADD_ADN" tells the new count

}  // namespace ZD::MergeCaptainController
