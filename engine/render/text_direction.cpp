#include "engine/render/text_direction.h"

#include <hb.h>

#include <algorithm>
#include <numeric>

namespace engine {
namespace {

enum class EReads : uint8_t { Neutral, FromLeft, FromRight, Number, Joined /* like the character before it */ };

EReads Reads(char32_t c) {
  hb_unicode_funcs_t* about = hb_unicode_funcs_get_default();
  switch (hb_unicode_general_category(about, c)) {
    case HB_UNICODE_GENERAL_CATEGORY_DECIMAL_NUMBER:
      return EReads::Number;
    case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_FORMAT:
      return EReads::Joined;
    case HB_UNICODE_GENERAL_CATEGORY_MODIFIER_LETTER:  // such as the stroke that lengthens Arabic letters
      if (hb_unicode_script(about, c) == HB_SCRIPT_COMMON) return EReads::Joined;
      [[fallthrough]];
    case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_LETTER_NUMBER:
    case HB_UNICODE_GENERAL_CATEGORY_LOWERCASE_LETTER:
    case HB_UNICODE_GENERAL_CATEGORY_OTHER_LETTER:
    case HB_UNICODE_GENERAL_CATEGORY_TITLECASE_LETTER:
    case HB_UNICODE_GENERAL_CATEGORY_UPPERCASE_LETTER: {
      bool right = hb_script_get_horizontal_direction(hb_unicode_script(about, c)) == HB_DIRECTION_RTL;
      return right ? EReads::FromRight : EReads::FromLeft;
    }
    default:
      return EReads::Neutral;
  }
}

bool IsOneOf(char32_t c, std::u32string_view these) { return these.find(c) != std::u32string_view::npos; }
// A sign keeps its side of a number: +40 and 15% look alike in all languages.
bool PrecedesNumbers(char32_t c) { return IsOneOf(c, U"+-−×$#"); }
bool FollowsNumbers(char32_t c) { return IsOneOf(c, U"%+"); }
bool JoinsNumbers(char32_t c) { return IsOneOf(c, U".,:/-–"); }

// How each character is read, `outside` being the direction of the whole text.
class Directions {
 public:
  Directions(std::u32string_view text, EReads outside) : text(text), outside(outside), reads(text.size()) {
    EReads letters = outside;  // of the last letter: numbers after Latin ones are a part of them
    for (size_t i = 0; i < text.size(); ++i) {
      reads[i] = Reads(text[i]);
      if (reads[i] == EReads::Joined) reads[i] = i ? reads[i - 1] : EReads::Neutral;
      if (reads[i] == EReads::FromLeft || reads[i] == EReads::FromRight) letters = reads[i];
      if (reads[i] == EReads::Number && letters == EReads::FromLeft) reads[i] = EReads::FromLeft;
      JoinSigns(i);
    }
    SettleNeutral();
  }
  EReads operator[](size_t i) const { return reads[i]; }

 private:
  bool IsNumber(size_t i) const { return reads[i] == EReads::Number; }

  // A sign behind a number, or one that a number turns out to follow.
  void JoinSigns(size_t i) {
    if (i == 0) return;
    if (reads[i] == EReads::Neutral && IsNumber(i - 1) && FollowsNumbers(text[i])) reads[i] = EReads::Number;
    if (!IsNumber(i) || reads[i - 1] != EReads::Neutral) return;
    const bool isBetween = i > 1 && IsNumber(i - 2);
    if (isBetween ? JoinsNumbers(text[i - 1]) : PrecedesNumbers(text[i - 1])) reads[i - 1] = EReads::Number;
  }

  // Blanks and other signs go with what is on both sides of them, else with the whole text.
  void SettleNeutral() {
    auto side = [](EReads r) { return r == EReads::Number ? EReads::FromRight : r; };
    for (size_t begin = 0, end = 0; begin < reads.size(); begin = ++end) {
      while (end < reads.size() && reads[end] == EReads::Neutral) ++end;
      const EReads before = begin ? side(reads[begin - 1]) : outside;
      const EReads after = end < reads.size() ? side(reads[end]) : outside;
      std::fill(reads.begin() + begin, reads.begin() + end, before == after ? before : outside);
    }
  }

  std::u32string_view text;
  EReads outside;
  std::vector<EReads> reads;
};

}  // namespace

bool IsRightToLeft(std::u32string_view text, bool readersDo) {
  for (char32_t c : text) {
    const EReads reads = Reads(c);
    if (reads == EReads::FromRight) return true;
    if (reads == EReads::FromLeft && !readersDo) return false;
  }
  return false;
}

std::vector<uint8_t> ReadingLevels(std::u32string_view text, bool rightToLeft) {
  const Directions reads(text, rightToLeft ? EReads::FromRight : EReads::FromLeft);
  std::vector<uint8_t> levels(text.size());
  for (size_t i = 0; i < text.size(); ++i)
    levels[i] = reads[i] == EReads::FromRight ? 1 : reads[i] == EReads::Number || rightToLeft ? 2 : 0;
  return levels;
}

std::vector<int> FromTheLeft(std::span<const uint8_t> levels) {
  std::vector<int> order(levels.size());
  std::iota(order.begin(), order.end(), 0);
  for (int level = 2; level > 0; --level)  // turn round all stretches of this level or a higher one
    for (size_t i = 0; i < order.size();) {
      size_t end = i;
      while (end < order.size() && levels[order[end]] >= level) ++end;
      std::reverse(order.begin() + i, order.begin() + end);
      i = std::max(end, i + 1);
    }
  return order;
}

}  // namespace engine
