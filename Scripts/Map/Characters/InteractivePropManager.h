#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"

class InteractiveProp;

/// Knows which props are free and which are used, by region.
class InteractivePropManager : public Component {
  FIELDS(Component)

 public:
  using Props = std::vector<Ref<InteractiveProp>>;

  void AddAvailableProp(const Ref<InteractiveProp>& prop);
  void RemoveProp(const Ref<InteractiveProp>& prop);
  /// Only if the prop is free.
  void OccupyProp(const Ref<InteractiveProp>& prop) { Move(prop, _availableProps, _occupiedProps); }
  /// Only if the prop is used.
  void FreeProp(const Ref<InteractiveProp>& prop) { Move(prop, _occupiedProps, _availableProps); }
  bool IsAvailable(const Ref<InteractiveProp>& prop) const;
  bool IsOccupied(const Ref<InteractiveProp>& prop) const;

  const Props& GetAvailableProps(int region) const;
  Props GetAvailableProps() const;
  Props GetOccupiedProps() const;
  /// A prop for the character whose object has this name. A region below 1 stands for all regions.
  /// None if there is no such prop.
  Ref<InteractiveProp> GetRandomAvailableProp(const std::string& characterName, int region) const;

 private:
  using Table = std::map<int, Props>;
  static void Move(const Ref<InteractiveProp>& prop, Table& from, Table& to);

  Table _availableProps, _occupiedProps;
};
