/*
 * Asks a web service to translate a text and passes on the result, or none if the request fails or
 * its answer can't be read. RunTranslate builds the address and sends the request; when the answer
 * comes, ReadTranslation turns its body into text for the reply.
 */
#include "game/services/run_translate.h"

#include "engine/core/data.h"
#include "engine/core/world.h"
#include "engine/net/web.h"
#include "engine/time/format.h"
#include "game/data/config/remote_config.h"

namespace ZD {

void RunTranslate(std::string_view sourceLang, std::string_view targetLang, std::string_view text,
                  engine::Reply<const Translation&> reply) {
  const std::string host = PembrinRemoteConfig::GetStringConfig("TRANSLATE_HOST", "https://translate.googleapis.com");
  engine::WebRequest request;
  // Without escaping, an & or # in the player's text would end the value of q early.
  request.url =
      host + engine::Format("/translate_a/single?client=gtx&sl={0}&tl={1}&dt=t&q={2}", engine::EscapeUrl(sourceLang),
                            engine::EscapeUrl(targetLang), engine::EscapeUrl(text));
  engine::World::Current().Part<engine::Web>().Ask(
      std::move(request), engine::Reply<const engine::WebAnswer&>([reply](const engine::WebAnswer& answer) {
        reply(answer.IsGood() ? ReadTranslation(answer.body) : std::nullopt);
      }));
}

// A list whose first element lists the sentences, each a list that begins with its translation.
Translation ReadTranslation(std::string_view answer) {
  engine::Data data;
  if (!engine::ParseJson(answer, data) || data.AsList().empty() || !data.AsList()[0].IsList()) return std::nullopt;
  std::string text;
  for (const engine::Data& sentence : data.AsList()[0].AsList()) {
    // One sentence without elements makes the whole answer none, so a text with gaps is never
    // returned.
    if (sentence.AsList().empty()) return std::nullopt;
    text += sentence.AsList()[0].AsText();
  }
  return text;
}

}  // namespace ZD
