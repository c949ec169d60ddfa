#include "Engine/Data/Register.h"
#include "Engine/Scene/SceneObject.h"

/// Destroys its object after `time` seconds.
class SelfDestructTimer : public Component {
  FIELDS(Component, time)

 protected:
  void OnCreated() override { Object()->Destroy(time); }

 private:
  float time = 0;
};
REGISTER(SelfDestructTimer)
