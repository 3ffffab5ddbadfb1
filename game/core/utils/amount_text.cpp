#include "game/core/utils/amount_text.h"

#include "engine/language/language.h"

namespace ZD {

std::string AmountText(double amount, std::string_view pattern) {
  std::string text = engine::NumberText(amount, pattern);
  const std::string& sign = engine::Translate("sign_between_thousands");
  for (size_t at = text.find(','); at != text.npos; at = text.find(',', at + sign.size())) text.replace(at, 1, sign);
  return text;
}

std::string AmountsText(double done, double needed) { return AmountText(done) + "/" + AmountText(needed); }

}  // namespace ZD
