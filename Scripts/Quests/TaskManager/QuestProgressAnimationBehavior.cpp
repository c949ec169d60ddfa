#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Scripts/Data/Record/Completed.h"

namespace {

/// Shows on an animated thing of the map whether a quest is done.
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
