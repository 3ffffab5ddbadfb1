// What a template may say, as a JSON Schema: editors complete names and mark mistakes by it.
#pragma once

#include "engine/core/data.h"

namespace engine {

Data TemplateSchema();

}  // namespace engine
