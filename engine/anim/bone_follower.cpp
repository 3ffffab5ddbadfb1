/*
 * Each late frame puts its object on a bone of the given skeleton, or of the nearest above.
 */
#include "engine/anim/bone_follower.h"

#include "engine/anim/skeleton.h"
#include "engine/core/object.h"

namespace engine {

static const Registered<BoneFollower> registered;

void BoneFollower::Fields(FieldList& f) { f("skeleton", skeleton)("bone", bone)("turns", turns); }

void BoneFollower::OnLateFrame() {
  Skeleton* followed = skeleton ? skeleton.Get() : object.GetInParents<Skeleton>();
  // PlaceOf would answer the skeleton's own place for an unknown bone, so the object stays put
  // instead.
  if (!followed || !followed->HasBone(bone)) return;
  Skeleton::BonePlace place = followed->PlaceOf(bone);
  transform.SetPosition({place.position, transform.Position().z});
  if (turns) transform.SetAngle(place.angle);
}

}  // namespace engine
