"""The scene of a quest, with all that its completion brings."""
from map_tools.notation import Line
from map_tools.quests import content_id
from map_tools.region import PER_MAP
from story_tools import framing
from story_tools.graph import action
from story_tools.pointing import Pointing
from story_tools.screenplay import Quest, Speech, Stories


class QuestScene(Pointing):

    def __init__(self, quest: Quest, stories: Stories):
        super().__init__(content_id(quest), quest, quest.region)
        self.quest, self.stories = quest, stories
        self.has_chest, self.is_complete = False, False
        news, speeches = stories.opened_by(quest), quest.speeches
        if len(news) > len(speeches):
            raise quest.line.wrong('it has fewer lines than quests to announce')
        self.announced = dict(zip(map(id, speeches[len(speeches) - len(news):]), news))

    def play(self) -> None:
        chapter = self.quest.chapter
        if self.quest is self.stories.roots(self.quest.region)[0]:
            self.open()
            self.card(chapter.number)
        super().play()
        if not self.is_complete:
            self.curtain_word(self.quest.line)
            self.add('finish')
        if self.quest.is_end:
            self.next_region(self.quest.region + 1)
        self.add('gone', [action('DestroyOwner')]).is_last = True

    def news(self, speech: Speech) -> dict:
        """The last lines announce the quests that open. For one that waits for others too, these
        are checked."""
        later = self.announced.get(id(speech))
        if not later:
            return {}
        others = [before for before in later.after if before != self.quest.id]
        if not others:
            return dict(TriggerNewQuestPopup=True, NextQuestId=later.id)
        ask = self.add('ask', [action('CheckQuestCompletion', QuestIds=others, DependenciesIncomplete='Later')], is_talk=True)
        self.add('news', [action('SetVariable', variable=self.variable('News', ''), value=later.id)], is_talk=True)
        ask.ways['Later'] = self.add('asked', [], is_talk=True).name
        return dict(TriggerNewQuestPopup=True, NextQuestId='$News')

    def choose_word(self, line: Line) -> None:
        slot = self.slot(line)
        if slot.kind != 'choice':
            raise line.wrong(f'{slot.name} is not one that the player chooses')
        self.open()
        self.add('clear', [*self.hush(waits=True), self.take_in(framing.choice(slot))])
        self.add('choose', [action('SelectQuestItem', questItem=slot.name, selectedItemConfig=self.variable('Look', 0))])
        self.actions += [self.take_in(framing.arrival(slot, slot.looks[1:], [*self.cast.values()])),
                         action('AwaitQuestItem', questItem=slot.name, admire=True)]

    # The end.

    def card(self, chapter: int) -> None:
        self.add('chapter', [action('OpenChapterStartPopup', ChapterStartNumber=chapter, WaitForPopupClose=True)])

    def chest_word(self, _: Line) -> None:
        """Shows the chest before the quest completes, which pays it. Then the next chapter begins,
        or the region ends."""
        self.has_chest, number = True, self.quest.chapter.number
        self.clear(*self.back())
        chest = self.add('chest', [action('ChapterBundleRewardFlow', ChapterEndNumber=number, ChapterBundleNotValidEvent='None')])
        chest.ways['None'] = self.add('paid', []).name
        if not self.quest.is_end:
            return self.card(number + 1)
        self.add('region', [action('OpenUIPopup', controllerType='EndOfZone', zoneId=self.quest.region)])
        admire = self.add('admire', [action('Wait', seconds=.2)])
        self.add('admired', [action('CheckForPopups', controllerType='Any', onPopupEvent='Open')], dict(Open=admire.name))

    def curtain_word(self, line: Line) -> None:
        """Completes the quest. What follows happens on the free map."""
        if self.quest.gives_chest and not self.has_chest:
            self.chest_word(line)
        self.is_complete = True
        self.close()
        look = dict(questItem=self.quest.chosen, selectedItemConfig='$Look') if self.quest.chosen else {}
        self.actions.append(action('FinishQuestSequence', **look))

    def next_region(self, region: int) -> None:
        """If the region's files are late, it opens at the next start. Another map waits for the
        voyage."""
        following = self.stories.roots(region)
        if not following:
            return
        steps = [self.add('fetch', [action('CheckHighestAvailableRegion', regionId=region, regionLockedEvent='Closed'),
                                    action('Wait', seconds=1)]),
                 self.add('fetched', [action('WaitForRegionBundlesAreLoaded', RegionIdToCheck=region, loadRegionContent=True,
                                             RegionBundleFailToLoadEvent='Closed')])]
        if region % PER_MAP == 1:
            self.add('voyage', [action('NewQuestIntro', NextQuestId=following[0].id, AutoDestroy=True)])
        else:
            steps.append(self.add('spread', [action('RefreshRegionSectors', regionId=region, incompleteEvent='Closed',
                                                    refreshMap=True)]))
        for step in steps:
            step.ways['Closed'] = 'gone'
