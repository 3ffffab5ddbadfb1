#include "engine/render/mesh.h"

namespace engine {

static const Registered<MeshRenderer> registered;

void MeshRenderer::Draw(Painter& painter) { painter.DrawMesh(Picture::Shown(picture), points, triangles, color); }

void MeshRenderer::Fields(FieldList& f) {
  Drawable::Fields(f);
  f("picture", picture);
}

}  // namespace engine
