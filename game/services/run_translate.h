// Translates what other players write.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/answer.h"

namespace ZD {

// Languages by their codes; the source may be "auto". The answer is none when it didn't work.
using Translation = std::optional<std::string>;
void RunTranslate(std::string_view sourceLang, std::string_view targetLang, std::string_view text,
                  engine::Reply<const Translation&> reply);

Translation ReadTranslation(std::string_view answer);  // of the service

}  // namespace ZD
