// Numbers as players read them: prices, scores, attack, hit points.
#pragma once

#include <string>
#include <string_view>

namespace ZD {

// "12,345", or "12 345" where readers are used to that. For a pattern see engine::NumberText.
std::string AmountText(double amount, std::string_view pattern = "#,0");

std::string AmountsText(double done, double needed);  // "850/1,000"

// The same as markup: what there is stands in green, or in red while it is too little.
std::string OwnedText(double owned, double needed);
std::string OwnedText(std::string_view owned, std::string_view needed, bool isEnough);

}  // namespace ZD
