"""Tutorials."""
from map_tools.notation import POINT, Line, Point
from story_tools.board import OnBoard
from story_tools.graph import action
from story_tools.screenplay import Speech, Tutorial, gift_id

HELD_AT = Point(0, .5)  # from a thing's foot


class Lesson(OnBoard):
    """A tutorial, which is recorded at its end. The label `cancel` ends it without that, and so
    does a wait for what has become impossible."""

    def __init__(self, tutorial: Tutorial):
        super().__init__(tutorial.name, tutorial, tutorial.region)
        self.announced = list(zip(reversed(tutorial.speeches), reversed(tutorial.quests or [])))
        if tutorial.trigger == 'Board_Load':
            self.level = int(tutorial.levels[0])

    def play(self) -> None:
        if self.level > 0:
            self.rest('ready')
        super().play()
        if self.is_open:
            self.curtain_word(self.script.line)
            self.add('finish')
        # A tutorial that is begun by its name can end without a definition.
        unasked = True if self.script.trigger == 'Manual_Trigger' else None
        self.add('end', [action('FinishFTUESequence', FtueName=self.name, DestroySelf=True, DontCheckFTUEData=unasked)]).is_last = True
        self.add('cancel', [action('CancelFTUESequence', FtueName=self.name, DestroySelf=True)]).is_last = True

    def graph(self) -> dict:
        return super().graph() | dict(anywhere=dict(LOST='cancel'))

    def news(self, speech: Speech) -> dict:
        """The opening of a region announces its first quests."""
        quest = next((quest for other, quest in self.announced if other is speech), None)
        return dict(TriggerNewQuestPopup=True, NextQuestId=quest) if quest else {}

    def hold_word(self, line: Line) -> None:
        """`hold SLOT [X,Y] "Text"`: the player holds a finger on the slot until its looks open. No
        tutorial may run then, so it is recorded before."""
        slot = self.slot(line)
        held_at = line.point() if line.has(POINT) else HELD_AT
        self.add('record', [action('FinishFTUESequence', FtueName=self.name)])
        self.actions = [action('AddCustomPropToScrim', propName=slot.name, createNewScrimLayer=True),
                        action('AddFTUEHand', rootObject=self.spot('Hold', slot.places[0] + held_at), handAsset='FTUEHand_ItemSelect',
                               nonCanvasRootObject=True, useScrim=True)]
        self.hint_word(line)
        self.actions.append(action('WaitForPopupEvent', eventType='OpenPopup', popupType='ItemSelectPopup'))

    def gift_word(self, line: Line) -> None:
        """`gift ITEM NUMBER [TITLE]`: gives and records a gift in one step, also offline, then
        shows it. If refused, it is offered again another time."""
        item, count = line.next('an item'), int(line.number('how many'))
        self.add('gift', [action('ClaimRewardBundle', bundleName=gift_id(item, count), BundlePurchaseFailEvent='Refused', WorksOffline=True)],
                 dict(Refused='cancel'))
        self.add('record', [action('FinishFTUESequence', FtueName=self.name)])
        if line.has(r'\w+'):
            self.actions.append(action('OpenRewardPopup', RewardBundleId=gift_id(item, count), PopupRewardType='CustomNoSecondLine',
                                       CustomTitleKey=line.next(), WaitForPopupClose=True))
        else:
            self.actions.append(action('OpenExplicitPopup', ItemKey=item, ItemCount=count))
