// The popup of all sales: a section for each that runs, which leads to where it applies.
#pragma once

namespace ZD {

class UIBase;

UIBase* ShowUISaleUpgrade();  // the one that is open, if any; none during a guided step

}  // namespace ZD
