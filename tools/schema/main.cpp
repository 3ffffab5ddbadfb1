// Writes what templates and scenes may say, for editors: tools/build play schema && build/play/schema
// Visual Studio Code finds the file by itself (.vscode/settings.json); other editors take it as a JSON Schema.
#include <cstdio>
#include <fstream>

#include "engine/core/template_schema.h"

int main() {
  const char* file = "build/template.schema.json";
  std::ofstream out(file);
  out << engine::ToJson(engine::TemplateSchema(), 1) << "\n";
  std::printf("%s\n", out.flush() ? file : "Run it in the project's folder, once something is built.");
  return out ? 0 : 1;
}
