#include "engine/render/window.h"

#include <SDL_video.h>
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/render/sprite.h"
#include "engine/render/text.h"

namespace engine {
namespace {

TEST(Window, Draws) {
  Window window({"test", 720, 1280, true});
  SDL_GL_LoadLibrary(nullptr);  // stays loaded, so that its leaks have a name
  World world;
  Object& object = world.Create("a", nullptr, {1, 2});
  auto& sprite = object.Add<SpriteRenderer>();
  sprite.picture = Asset<Picture>(Picture::FromBytes(
      "<svg viewBox='0 0 200 100'><path fill='#f40' stroke='#123' stroke-width='8' d='M10 10h180v80H10z'/></svg>"));
  const char* texts[] = {
      "Level 12: <color=yellow>drive</color> <b>north!</b>",
      "المستوى 12: قُد الشاحنة شمالاً! (حقاً) 1,250",
      "レベル12:工場へ向かって北に走れ!注文を取り消すんだ。「急げ」",
      "ด่าน 12: ขับรถไปทางเหนือเพื่อยกเลิกคำสั่งซื้อของโรงงานของเล่น",
      "स्तर 12: उत्तर की ओर गाड़ी चलाओ और ऑर्डर रद्द करो",
      "레벨 12: 북쪽으로 달려라",
      "Wrapped text gets lines that fit in its width, and averyveryveryveryverylongwordwithoutanyblankinit is cut."};
  float y = 5;
  for (const char* text : texts) {
    auto& t = world.Create("t", nullptr, {0, y}).Add<WorldText>();
    t.SetText(text);
    t.style.size = 36;
    t.style.outline = 4;
    t.width = 600;
    t.style.align = ELineAlign::Start;
    y -= 1.4f;
  }
  window.Draw(world);
  EXPECT_TRUE(window.SaveScreenshot("/tmp/render-text.png"));
}

}  // namespace
}  // namespace engine
