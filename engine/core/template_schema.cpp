/*
 * Builds the schema from the registered components themselves: one of each is added to an object
 * in a world made for this, and its fields are asked for. A newly registered component thus
 * appears without a change here. Children refer back to the template's own definition, which lets
 * them nest to any depth.
 */
#include "engine/core/template_schema.h"

#include "engine/core/layers.h"
#include "engine/core/world.h"

namespace engine {

using detail::SchemaOf;
using detail::SchemaOfList;

namespace {

// Overrides take things away with null.
Data OrNull(Data schema) { return Data::Members{{"anyOf", Data::List{std::move(schema), SchemaOf("null")}}}; }

// Of the 32 numbers, those without a name are left out, so editors offer only names that exist.
Data SchemaOfNumbered(std::string_view (*name)(int)) {
  Data::List names;
  for (int i = 0; i < 32; ++i)
    if (!name(i).empty()) names.push_back(std::string(name(i)));
  return Data::Members{{"enum", std::move(names)}};
}

Data SchemaOfComponents(Data& definitions) {
  World world;
  Object& asleep = world.Create("asleep");
  asleep.SetActive(false);
  Data::Members components;
  for (std::string_view name : ComponentNames())
    components.emplace_back(name, OrNull(SchemaOfFields(asleep.Add(*FindComponent(name)).All(), definitions)));
  // A second one of a class is written "Gun#2".
  Data::Members more{{"#[0-9]+$", SchemaOf("object")}};
  return Data::Members{{"type", "object"},
                       {"properties", std::move(components)},
                       {"patternProperties", std::move(more)},
                       {"additionalProperties", false}};
}

}  // namespace

// SchemaOfComponents adds what the fields need to `definitions`, so "template" joins them
// afterwards and the whole is moved out last.
Data TemplateSchema() {
  Data definitions = Data::Members();
  const Data number = SchemaOf("number"), numbers = SchemaOfList(number);
  const Data object = Data::Members{{"$ref", "#/definitions/template"}};
  Data::Members properties{
      {"extends", SchemaOf("string")},
      {"use", SchemaOf("string")},
      {"abstract", SchemaOf("boolean")},
      {"tag", SchemaOfNumbered(TagName)},
      {"layer", SchemaOfNumbered(LayerName)},
      {"active", SchemaOf("boolean")},
      {"position", numbers},
      {"angle", number},
      {"scale", Data::Members{{"anyOf", Data::List{number, numbers}}}},
      {"components", SchemaOfComponents(definitions)},
      {"children", Data::Members{{"type", "object"}, {"additionalProperties", OrNull(object)}}},
  };
  definitions.Set(
      "template",
      Data::Members{{"type", "object"}, {"properties", std::move(properties)}, {"additionalProperties", false}});
  return Data::Members{{"$ref", "#/definitions/template"}, {"definitions", std::move(definitions)}};
}

}  // namespace engine
