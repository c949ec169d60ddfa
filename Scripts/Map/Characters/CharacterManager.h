#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Content/Lookup/Character2D.h"
#include "Scripts/Content/Lookup/CharacterContentManager.h"
#include "Scripts/Map/Characters/CharacterMover.h"

class RegionSectorManager;
struct AuthEvent;
struct FTUETriggerEvent;
struct RecordTakenOverEvent;

/// One outfit. The first in the list stands for a character's own look.
struct VanityCharacterData {
  std::string InventoryId;  ///< the item that grants it
  Asset<Template> VanityObject;
  Asset<Sprite> IconReference;
  std::string DescKey;
  RECORD(InventoryId, VanityObject, IconReference, DescKey)
};

/// The animal characters of the world map: who is there, their places, parts in scenes and outfits.
class CharacterManager : public SceneSingleton<CharacterManager> {
  FIELDS(SceneSingleton<CharacterManager>, _vanityCharacterData, baseCollection)

 public:
  /// Without pictures, and with an error in the log, if the character has none.
  static Character2D GetCharacter2DPortrait(Characters character);
  static void GetCharacterEmoteSprite(Characters character, CharacterEmote emote,
                                      const std::function<void(Asset<Sprite>)>& callback);
  CharacterContentManager& Content() const { return *_content; }

  // Characters on the map.

  /// Begins to load the characters of a map; `IsLoaded` says when they are there.
  void Init(int mapId);
  void LoadMapHamsters(int mapId, std::function<void()> onComplete);
  bool IsLoaded() const { return _isLoaded; }
  /// Brings all characters whose quests are done, and gives each a place.
  void RefreshCharacters();
  /// Brings the character if its quest is done.
  void SetupCharacter(Characters character);
  /// None if the character is not there, or cannot be brought.
  Ref<CharacterMover> GetActiveCharacter(Characters character, bool spawnCharacter);
  Ref<CharacterMover> MainCharacter() { return GetActiveCharacter(Characters::Diz, false); }
  void RemoveCharacter(Characters character);
  void RemoveAllCharacters();
  void ResetAllCharacters();
  /// Adds a character that an event's scene has brought.
  void RegisterCharacterAsset(Characters character, const Ref<CharacterMover>& mover);
  void EnableCharacters(bool enable);
  void ShowCharacters(bool visible, float duration);
  /// Whether a character walks to the prop or uses it.
  bool IsPropUsed(const Ref<InteractiveProp>& prop) const;

  // Places.

  /// Characters in a scene stay where it has put them.
  void ResetCharacterPositions(bool resetIdleBehavior);
  void ResetCharacterWaypointPosition(const Ref<CharacterMover>& character, bool resetIdleBehavior,
                                      bool ignoreVisibleWaypoints);

  // The cast of the running scene.

  void OnBeginQuestSequence();
  void AddCharacterToSequence(Characters character);
  std::vector<Ref<CharacterMover>> GetSequenceCharacters() const;
  void StoreSequenceCharacters();
  const std::vector<Characters>& GetStoredSequenceCharacters() const {
    return _storedSequenceCharacters;
  }
  void OnFinishQuestSequence(bool storeSequenceCharacters);
  /// Moves characters who are not in the sequence out of the picture.
  void ResetNonSequenceCharactersOutOfCameraShot();
  /// Sends the event to the character's idle graph. The callback always comes after that time.
  void SetCharacterBehavior(Characters character, const std::string& behavior, float behaviorLength,
                            std::function<void()> callback);

  // Outfits.

  const std::vector<VanityCharacterData>& GetVanityCharacterData() const {
    return _vanityCharacterData;
  }
  /// Null if the outfit is not listed.
  const VanityCharacterData* GetVanityCharacterData(int configIdx) const;
  bool CheckForVanityCharacter(const std::string& vanityId) const;
  bool HasVanityId(Characters character) const;
  /// Dresses the character when the outfit is loaded. A later call replaces an unfinished one.
  void SetupVanityCharacter(Characters character, int configIdx);
  void UnequipVanityCharacter(Characters character) { SetupVanityCharacter(character, 0); }
  void EquipOwnedVanityCharacters();

  /// Loads the hosted figures of the interface.
  void LoadSkeletonCharacters(const std::function<void()>& callback);

 protected:
  void OnCreated() override;

 private:
  using Outfit = std::shared_ptr<const Template>;

  void BeginLoad(int mapId, std::function<void()> onComplete);
  Task<> Load(int mapId, std::function<void()> onComplete);
  Task<> LoadEquippedOutfits(std::shared_ptr<const CharacterContentCollection> collection);
  Task<> ChangeOutfit(Characters character, int configIdx);
  void Respawn(Characters character);
  Ref<CharacterMover> Spawn(Characters character);
  void OfferFashionShop();
  void OnTutorialTrigger(const FTUETriggerEvent& event);
  void OnIdentityChange(const AuthEvent& event);
  void OnRecordTakenOver(const RecordTakenOverEvent& event);

  std::vector<VanityCharacterData> _vanityCharacterData;
  Asset<CharacterContentCollection> baseCollection;
  Owner<CharacterContentManager> _content = Make<CharacterContentManager>();

  bool _isLoaded = false;
  Task<> _load;
  std::shared_ptr<const CharacterContentCollection> _mainCollection, _mapCollection;
  std::map<Characters, Outfit> _outfits;  // of characters that wear one
  std::map<Characters, Task<>> _changes;  // running changes of outfits

  std::map<Characters, Ref<CharacterMover>> _activeCharacters, _sequenceCharacters;
  std::vector<Characters> _storedSequenceCharacters;
};
