/*
 * Reads a text's key from content and complains if neither the current language nor English has a
 * text for it; an empty key passes.
 */
#include "engine/language/text_key.h"

#include "engine/core/world.h"
#include "engine/language/language.h"

namespace engine {

void FieldFormat<TextKey>::Read(TextKey& key, const Data& from, FieldReader& reader) {
  ReadValue<std::string>(key, from, reader);
  if (!key.empty() && !World::Current().Part<Language>().Has(key))
    reader.Complain("no file of assets/languages/en has a text for '" + key + "'");
}

}  // namespace engine
