#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Dropdown.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"

/// Base of the panels that edit one of the level's lists of boosters.
class BoosterListPanel : public Component {
  FIELDS(Component, _boosterDropdown, _table)
  METHODS(AddBoosters)

 public:
  /// Adds the chosen booster, unless the list has it or is full.
  void AddBoosters();
  void DeleteBoosters(const std::string& name);

 protected:
  using Boosters = std::vector<BoosterType>;
  BoosterListPanel(Boosters LevelProfile::* list, std::size_t most, bool (*fits)(BoosterType))
      : _list(list), _most(most), _fits(fits) {}
  void OnCreated() override;

  virtual void DrawAllBoosters();
  Boosters List() const;
  const Ref<SceneObject>& Table() const { return _table; }

 private:
  template <class Change>
  void Edit(const std::string& name, Change change);

  Boosters LevelProfile::* _list;
  std::size_t _most;
  bool (*_fits)(BoosterType);
  Ref<Dropdown> _boosterDropdown;
  Ref<SceneObject> _table;
};
