// A dot that knows when something waits behind its button. A feature writes only the question:
//   struct IconNotifyQuest : IconNotify<IconNotifyQuest> { static bool IsWaiting(); };
// It stands beside the NotifyDot of a Kit/Dot. A tab or a HomeEntry takes the question alone.
#pragma once

#include "engine/core/object.h"
#include "game/ui/widgets/notify_dot.h"

namespace ZD {

template <class Self>
class IconNotify : public engine::Component {
 public:
  void OnCreated() override { object.Need<NotifyDot>().Watch(Self::IsWaiting); }
};

}  // namespace ZD
