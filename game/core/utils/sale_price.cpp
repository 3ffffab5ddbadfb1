/*
 * Divides the sale price by the share still paid, rounds it and puts it in place of the number in
 * the shop's text, keeping the currency around it.
 */
#include "game/core/utils/sale_price.h"

#include <algorithm>
#include <cmath>

#include "engine/device/purchases.h"
#include "engine/time/format.h"

namespace ZD::Helper {

static float RoundPrice(float price, int round) {
  if (round < 0 && price > 1000) {
    // 1234 becomes 1200, and 12345 becomes 12000.
    float unit = price > 10000 ? 1000 : 100;
    return static_cast<float>(std::nearbyint(static_cast<float>(std::nearbyint(price)) / unit)) * unit;
  }
  double scale = std::pow(10, round < 0 ? (price > 100 ? 0 : 2) : std::min(round, 15));
  return static_cast<float>(std::nearbyint(price * scale) / scale);
}

std::string GetFakePrice(const engine::Product* metadata, float salePercent, int round) {
  // Written as a negation so that NaN fails too; 100 percent would divide by zero.
  if (!metadata || !(salePercent < 100)) return "?";
  const std::string& text = metadata->priceText;
  size_t first = text.find_first_of("0123456789");
  if (first == text.npos) return "?";
  if (text.find_first_not_of("0123456789., ") == text.npos) return text;  // a number without a currency

  float price = RoundPrice(static_cast<float>(metadata->price) / ((100 - salePercent) / 100), round);
  bool isWhole = std::fmod(price * 100, 100.0f) == 0;
  size_t end = text.find_last_of("0123456789") + 1;
  // "$4.99" at 50 percent off keeps "$" and becomes "$9.98"; whatever follows the last digit stays
  // as well.
  return text.substr(0, first) + engine::NumberText(price, isWhole ? "#,0" : "0.00") + text.substr(end);
}

}  // namespace ZD::Helper
