#include "engine/render/text_breaks.h"

#include <hb.h>

namespace engine {
namespace {

hb_script_t Script(char32_t c) { return hb_unicode_script(hb_unicode_funcs_get_default(), c); }

// Chinese and Japanese have no blanks: a line may end after each letter.
bool IsDense(char32_t c) {
  hb_script_t script = Script(c);
  return script == HB_SCRIPT_HAN || script == HB_SCRIPT_HIRAGANA || script == HB_SCRIPT_KATAKANA ||
         (c >= 0x3000 && c <= 0x303f) || (c >= 0xff00 && c <= 0xffef);
}

bool IsOneOf(char32_t c, std::u32string_view these) { return these.find(c) != std::u32string_view::npos; }
bool NeverBegins(char32_t c) {
  return IsOneOf(c, U"、。，．・：；？！）」』】〉》〕ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョヵヶ〜～％”’%,.!?:;)]}…");
}
bool NeverEnds(char32_t c) { return IsOneOf(c, U"（「『【〈《〔“‘([{"); }

// Where readers of Chinese and Japanese like a line to end best: after a mark, or where a word follows its particle.
bool EndsPhrase(char32_t before, char32_t after) {
  const bool endsParticle = Script(before) == HB_SCRIPT_HIRAGANA && Script(after) != HB_SCRIPT_HIRAGANA;
  return endsParticle || IsOneOf(before, U" 、。，！？：」』");
}

// Thai has blanks between phrases only: a long one is rather split before a vowel that begins a syllable.
bool BeginsThaiSyllable(char32_t c) { return c >= 0x0e40 && c <= 0x0e44; }

// "for 3 s": a unit of one letter stays with its number.
bool BeginsUnit(std::u32string_view text, int at, int end) {
  const bool isAfterNumber = at >= 2 && text[at - 1] == ' ' && text[at - 2] >= '0' && text[at - 2] <= '9';
  return isAfterNumber && !IsLoose(text[at]) && (at + 1 == end || IsLoose(text[at + 1]));
}

}  // namespace

bool MayBreak(char32_t before, char32_t after) {
  if (after == ' ') return false;
  if (before == ' ' || before == 0x200b) return true;
  if (before == '-') return Script(after) != HB_SCRIPT_COMMON;
  return (IsDense(before) || IsDense(after)) && !NeverBegins(after) && !NeverEnds(before);
}

bool IsLoose(char32_t character) {
  hb_script_t script = Script(character);
  return script == HB_SCRIPT_COMMON || script == HB_SCRIPT_INHERITED;
}

int NextLine(std::u32string_view text, int begin, int end, const std::function<bool(int)>& fits,
             const std::function<bool(int)>& isLetter) {
  if (fits(end)) return end;
  int good = begin, phrase = begin, syllable = begin, forced = begin;
  for (int i = begin + 1; i < end; ++i) {
    if (!isLetter(i)) continue;
    if (!fits(i)) break;
    forced = i;
    if (MayBreak(text[i - 1], text[i]) && !BeginsUnit(text, i, end)) {
      good = i;
      if (EndsPhrase(text[i - 1], text[i])) phrase = i;
    }
    if (BeginsThaiSyllable(text[i])) syllable = i;
  }
  if (good > begin) return (phrase - begin) * 5 >= (good - begin) * 2 ? phrase : good;
  if (syllable > begin) return syllable;
  if (forced > begin) return forced;
  int next = begin + 1;  // not even one letter fits
  while (next < end && !isLetter(next)) ++next;
  return next;
}

}  // namespace engine
