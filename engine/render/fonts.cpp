/*
 * Turns characters into pictures in the atlas in three stages: FontFor picks a font, Shape turns a
 * run of text into placed glyphs of it, and FindGlyph draws a glyph when it is first asked for. A
 * font's number is its index in FILES and links the three. Fonts, the shaping buffer and the
 * finished glyphs are kept in statics without a lock, so calls must not overlap on several
 * threads.
 */
#include "engine/render/fonts.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <hb-ot.h>

#include <array>
#include <cmath>
#include <memory>
#include <unordered_map>

#include "engine/core/asset.h"
#include "engine/core/log.h"

namespace engine {
namespace {

struct FontFile {
  const char* name;
  EWeight weight;
};
// Those for a weight come in this order. The last one has no black weight.
constexpr std::array FILES = {
    FontFile{"NotoSans-Bold.ttf", EWeight::Bold},       FontFile{"NotoSansArabic-Bold.ttf", EWeight::Bold},
    FontFile{"NotoSansThai-Bold.ttf", EWeight::Bold},   FontFile{"NotoSansDevanagari-Bold.ttf", EWeight::Bold},
    FontFile{"NotoSans-Black.ttf", EWeight::Black},     FontFile{"NotoSansArabic-Black.ttf", EWeight::Black},
    FontFile{"NotoSansThai-Black.ttf", EWeight::Black}, FontFile{"NotoSansDevanagari-Black.ttf", EWeight::Black},
    FontFile{"NotoSansCJK-Bold.ttc", EWeight::Bold},
};
constexpr int ANY_WEIGHT = FILES.size() - 1;

FT_Library Library() {
  static const std::unique_ptr<FT_LibraryRec_, decltype(&FT_Done_FreeType)> library(
      [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
      }(),
      FT_Done_FreeType);
  return library.get();
}

// One font, opened when a text first needs it.
class Font {
 public:
  explicit Font(const char* name) {
    std::string file = AssetFile(std::string("fonts/") + name);
    // FreeType returns zero for success. Without a face the font stays usable as an object: Has
    // denies every character and MakeGlyph gives an empty picture.
    if (FT_New_Face(Library(), file.c_str(), 0, &face)) {
      face = nullptr;
      LogError("no font at " + file);
    }
    // HarfBuzz gives an empty blob, not null, for a file it cannot read, so the shaper exists in
    // any case. Both libraries open face 0 of the file, which makes the glyph numbers of one valid
    // in the other.
    hb_blob_t* blob = hb_blob_create_from_file(file.c_str());
    hb_face_t* shapes = hb_face_create(blob, 0);
    shaper = hb_font_create(shapes);
    // Shaping results come in font units; this makes them parts of the letter size. With 1000
    // units per em, an advance of 600 becomes 0.6.
    perEm = 1.0f / hb_face_get_upem(shapes);
    // Only gives up these references: the shaper holds the face, and the face the blob.
    hb_face_destroy(shapes);
    hb_blob_destroy(blob);
  }
  ~Font() {
    hb_font_destroy(shaper);
    if (face) FT_Done_Face(face);
  }
  Font(const Font&) = delete;

  // Index 0 is the sign for a missing letter.
  bool Has(char32_t character) const { return face && FT_Get_Char_Index(face, character); }

  FT_Face face = nullptr;
  hb_font_t* shaper;
  float perEm;
};

Font& GetFont(int number) {
  Library();  // made before the fonts, so gone after them
  static std::array<std::unique_ptr<Font>, FILES.size()> fonts;
  // A font that failed to open is kept as well, so the error is logged once and not at each
  // letter.
  if (!fonts[number]) fonts[number] = std::make_unique<Font>(FILES[number].name);
  return *fonts[number];
}

struct FreeGlyph {
  void operator()(FT_Glyph glyph) const { FT_Done_Glyph(glyph); }
};
using Glyph = std::unique_ptr<FT_GlyphRec_, FreeGlyph>;

// Wider by a line around it.
void AddOutline(Glyph& glyph, float width) {
  FT_Stroker stroker;
  if (FT_Stroker_New(Library(), &stroker)) return;
  // FreeType measures in 64ths of a pixel: a width of 1.5 becomes 96.
  FT_Stroker_Set(stroker, std::lround(width * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
  // Stroking replaces the glyph and frees the old one when it succeeds, and leaves the pointer
  // alone when it fails. Ownership is given up before and taken back after, so either result is
  // freed once.
  FT_Glyph changed = glyph.release();
  FT_Glyph_StrokeBorder(&changed, stroker, false, true);
  glyph.reset(changed);
  FT_Stroker_Done(stroker);
}

GlyphPicture MakeGlyph(Font& font, int index, int pixels, float outline) {
  FT_Glyph loaded;
  if (!font.face || FT_Set_Pixel_Sizes(font.face, 0, pixels) || FT_Load_Glyph(font.face, index, FT_LOAD_NO_HINTING) ||
      FT_Get_Glyph(font.face->glyph, &loaded))
    return {};
  Glyph glyph(loaded);
  if (outline > 0) AddOutline(glyph, outline);
  loaded = glyph.release();
  FT_Glyph_To_Bitmap(&loaded, FT_RENDER_MODE_NORMAL, nullptr, true);
  glyph.reset(loaded);

  auto image = reinterpret_cast<FT_BitmapGlyph>(loaded);
  const FT_Bitmap& bitmap = image->bitmap;
  if (!bitmap.width || !bitmap.rows) return {};
  // A blank pixel on each side inside the region smooths the edges, another one outside belongs to the atlas.
  Pixels made(bitmap.width + 4, bitmap.rows + 4);
  // Repeats the coverage in all four channels, which is white multiplied by its alpha: 128 becomes
  // 0x80808080. Rows are `pitch` bytes apart, which can be more than the width.
  for (unsigned y = 0; y < bitmap.rows; ++y)
    for (unsigned x = 0; x < bitmap.width; ++x)
      made.At(x + 2, y + 2) = bitmap.buffer[y * bitmap.pitch + x] * 0x01010101u;
  // Counts the inner blank pixel on each side but not the outer: a bitmap of 10 by 12 is stored as
  // 14 by 16 and drawn as 12 by 14. The corner moves out by one pixel to match, and FreeType's
  // upward `top` is negated.
  Vec2 size{bitmap.width + 2.0f, bitmap.rows + 2.0f};
  return {Atlas::Current().Add(std::move(made)), {image->left - 1.0f, -image->top - 1.0f}, size};
}

}  // namespace

bool HasCharacter(int font, char32_t character) { return GetFont(font).Has(character); }

// Bold tries fonts 0 to 3 and then 8, Black 4 to 7 and then 8. If none has the character, the
// result is 0 or 4.
int FontFor(char32_t character, EWeight weight) {
  int first = -1;
  for (int i = 0; i < int(FILES.size()); ++i) {
    if (FILES[i].weight != weight && i != ANY_WEIGHT) continue;
    if (first < 0) first = i;
    if (HasCharacter(i, character)) return i;
  }
  return first;  // shows its sign for a missing letter
}

void Shape(int font, std::span<const char32_t> text, int begin, int end, bool rightToLeft, std::string_view language,
           std::vector<ShapedGlyph>& into) {
  static const std::unique_ptr<hb_buffer_t, decltype(&hb_buffer_destroy)> buffer(hb_buffer_create(), hb_buffer_destroy);
  hb_buffer_reset(buffer.get());
  // Gets the whole text and not just the part, so that letters at its ends can join with their
  // neighbours, as in Arabic. The clusters therefore count from the start of the whole text.
  hb_buffer_add_utf32(buffer.get(), reinterpret_cast<const uint32_t*>(text.data()), int(text.size()), begin,
                      end - begin);
  hb_buffer_set_direction(buffer.get(), rightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
  hb_buffer_set_language(buffer.get(), hb_language_from_string(language.data(), int(language.size())));
  // Fills in only what is still unset, here the script, and keeps the direction and language given
  // above.
  hb_buffer_guess_segment_properties(buffer.get());
  const Font& used = GetFont(font);
  hb_shape(used.shaper, buffer.get(), nullptr, 0);

  unsigned count;
  const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer.get(), &count);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer.get(), &count);
  for (unsigned i = 0; i < count; ++i)
    into.push_back({int(glyphs[i].codepoint), int(glyphs[i].cluster), places[i].x_advance * used.perEm,
                    Vec2{float(places[i].x_offset), float(places[i].y_offset)} * used.perEm});
}

const GlyphPicture* FindGlyph(int font, int index, int pixels, float outline) {
  static std::unordered_map<uint64_t, GlyphPicture> glyphs;
  static int version = -1;
  // A new version of the atlas makes the stored regions worthless. Pointers handed out earlier end
  // here too; until then they hold, since the map does not move its values when it grows.
  if (version != Atlas::Current().Version()) glyphs.clear();
  version = Atlas::Current().Version();
  if (!Atlas::Current().IsOpen()) return nullptr;

  // Widths are rounded to quarters of a pixel, so 1.2 and 1.3 both become 5 and share one picture.
  auto wide = uint64_t(std::lround(outline * 4));
  // Each number must stay in its bits: the font in the top 4, enough for 16 files, the outline and
  // the size in 16 each, the index in 28.
  uint64_t key = uint64_t(font) << 60 | wide << 44 | uint64_t(pixels) << 28 | uint64_t(index);
  auto [place, fresh] = glyphs.try_emplace(key);
  // Blank and failed glyphs are stored too and are not tried again before the cache is cleared.
  if (fresh) place->second = MakeGlyph(GetFont(font), index, pixels, outline);
  return place->second.region.page < 0 ? nullptr : &place->second;
}

}  // namespace engine
