/*
 * Formats amounts for players, with the thousands sign of the language in use. The text of one
 * amount is the base of the pairs, plain or coloured.
 */
#include "game/core/utils/amount_text.h"

#include "engine/language/language.h"
#include "engine/time/format.h"

namespace ZD {

std::string AmountText(double amount, std::string_view pattern) {
  std::string text = engine::NumberText(amount, pattern);
  const std::string& sign = engine::Translate("sign_between_thousands");
  // The search goes on behind the inserted sign, so a sign that holds a comma isn't replaced
  // again.
  for (size_t at = text.find(','); at != text.npos; at = text.find(',', at + sign.size())) text.replace(at, 1, sign);
  return text;
}

std::string AmountsText(double done, double needed) { return AmountText(done) + "/" + AmountText(needed); }

std::string OwnedText(double owned, double needed) {
  // Having exactly what is needed counts as enough.
  return OwnedText(AmountText(owned), AmountText(needed), owned >= needed);
}
std::string OwnedText(std::string_view owned, std::string_view needed, bool isEnough) {
  return engine::Format(isEnough ? "<color=#58FF4C>{0}</color>/{1}" : "<color=#FF373C>{0}</color>/{1}", owned, needed);
}

}  // namespace ZD
