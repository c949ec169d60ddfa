#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Scripts/Data/Record/Completed.h"

namespace {

/// Makes an animated object on the map show whether a quest is completed.
class QuestProgressAnimationBehavior : public StateBehaviour {
  FIELDS(StateBehaviour, questID, boolParameter, setFalseOnComplete, completeState)

 public:
  void OnStateEnter(Animator& animator) override {
    bool isComplete = IsQuestCompleted(questID);
    if (!boolParameter.empty()) animator.SetBool(boolParameter, isComplete != setFalseOnComplete);
    if (isComplete && !completeState.empty()) animator.Play(completeState);
  }

 private:
  std::string questID, boolParameter, completeState;
  bool setFalseOnComplete = false;
};
REGISTER(QuestProgressAnimationBehavior)

}  // namespace
