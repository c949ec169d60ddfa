"""Tests of what becomes of screenplays, on a small one of their own: /usr/bin/python3 Tools/content/story_tests.py"""
import sys
import tempfile
import unittest
from pathlib import Path

sys.dont_write_bytecode = True
from cache import ROOT  # noqa: E402

sys.path.append(str(ROOT / 'Content/Art'))
from story_tools.events import EventScene  # noqa: E402
from story_tools.lessons import Lesson  # noqa: E402
from story_tools.meetings import kinds, rows  # noqa: E402
from story_tools.quests import QuestScene  # noqa: E402
from story_tools.scene import Scene  # noqa: E402
from story_tools.screenplay import Stories  # noqa: E402

STORY = '''region 1
chapter 1 "Bread"; chest HARD_CURRENCY 300 UNLIMITED_LIVES 30min
quest 1 "Gate" "Shut" stars 1
  look R1_Entrance; come Diz
  Diz: Hello, {name}!
quest 2 "Fountain" "Dry" stars 1 after 1
  look R1_Fountain; here RedPanda; come Diz
  RedPanda sad: It is dry.
  Diz: Not for long.
  choose R1_Fountain
  cheer
  Diz: Ah!
quest 3 "Lane" "Blocked" stars 2 after 1
  look R1_Brambles; come Diz
  Diz: Pull!
quest 4 "Oven" "Cold" stars 3 after 2 3
  look R1_Bakery; come Diz
  Diz: Cold.
  show R1_Bakery 2; cheer
  Diz: Warm.
'''


def way(scene: Scene, *events: str) -> list[str]:
    """The kinds of all actions in a scene, if `events` come wherever a state waits for them."""
    states, kinds_met = scene.graph()['states'], []
    name = next(iter(states))
    while name:
        kinds_met += [kind for each in states[name]['actions'] for kind in each]
        ways = states[name]['on']
        name = next((ways[event] for event in events if event in ways), ways.get('finished'))
    return kinds_met


class Screenplays(unittest.TestCase):

    def stories(self, text: str) -> Stories:
        with tempfile.TemporaryDirectory() as folder:
            Path(folder, 'Test.story').write_text(text)
            return Stories(Path(folder))

    def scene(self, quest: str, text: str = STORY) -> Scene:
        told = self.stories(text)
        self.assertEqual(told.mistakes, [])
        scene = QuestScene(told.quests[quest], told)
        scene.play()
        return scene

    def test_tell_what_ends_a_chapter_and_a_region(self):
        quests = self.stories(STORY + 'chapter 2 "Post"; chest FREE_REFILL\nquest 5 "Post" "Late" stars 1 after 4\n').quests
        self.assertEqual([id for id, quest in quests.items() if quest.gives_chest], ['4', '5'])
        self.assertEqual([id for id, quest in quests.items() if quest.is_end], ['5'])
        self.assertEqual(quests['4'].chapter.chest, dict(HARD_CURRENCY=300, UNLIMITED_LIVES=1_800_000))
        self.assertEqual((quests['4'].shown, quests['2'].chosen), ({'R1_Bakery': 2}, 'R1_Fountain'))

    def test_fetch_everybody_before_he_walks_and_free_the_map_last(self):
        met = way(self.scene('2'))
        self.assertEqual(met[0], 'SetupQuestSequence')
        self.assertLess(met.index('GetCharacter'), met.index('MoveCharacterToPosition'))
        self.assertLess(met.index('HideDialogPanel'), met.index('SelectQuestItem'))
        self.assertEqual(met[-4:], ['CloseDialogPanel', 'EnableQuestCamera', 'FinishQuestSequence', 'DestroyOwner'])

    def test_come_back_from_a_glance_before_anything_changes(self):
        scene = self.scene('4', STORY.replace('  Diz: Cold.\n', '  glance R1_Fountain\n  Diz: Cold.\n'))
        for events in (), ('SKIP',):
            met = way(scene, *events)
            turns = [i for i, kind in enumerate(met) if kind == 'SwitchQuestCameraTargets']
            self.assertEqual(len(turns), 2)
            self.assertLess(turns[1], met.index('RefreshProgressionQuestItem'))

    def test_show_less_of_what_has_arrived_while_they_talk_on_a_screen_on_its_side(self):
        scene = self.scene('4', STORY.replace('  Diz: Warm.', '  aside 1,-4 9,6\n  Diz: Warm.'))
        turning = {name for setter in scene.template()['ComponentSetterController']['componentSetters'] for name in setter['Targets']}
        shots = [fields['targets'] for state in scene.graph()['states'].values() for each in state['actions']
                 for kind, fields in each.items() if kind.endswith('QuestCamera') or kind.endswith('CameraTargets') if 'targets' in fields]
        self.assertEqual([turning >= set(shot) for shot in shots], [False, False, True, False])
        self.assertEqual(shots[1], shots[3])  # all of it is in the picture before the player gets the map

    def test_let_the_player_skip_talk_but_no_choice_and_no_chest(self):
        whole, skipped = way(self.scene('2')), way(self.scene('2'), 'SKIP')
        self.assertEqual((whole.count('UpdateCharacterDialogPanel'), skipped.count('UpdateCharacterDialogPanel')), (3, 2))
        self.assertIn('SelectQuestItem', skipped)
        self.assertLess(way(self.scene('4'), 'SKIP').index('ChapterBundleRewardFlow'),
                        way(self.scene('4'), 'SKIP').index('FinishQuestSequence'))

    def test_put_who_finds_no_way_on_his_spot(self):
        for events in (), ('RESET',):
            self.assertIn('SetCharacterPositionOrientation', way(self.scene('2'), *events))

    def test_announce_a_quest_only_when_all_before_it_are_done(self):
        self.assertIn('SetVariable', way(self.scene('3')))
        self.assertNotIn('SetVariable', way(self.scene('3'), 'Later'))
        with self.assertRaisesRegex(ValueError, 'Test.story:3: it has fewer lines'):
            self.scene('1')  # it opens two quests

    def test_name_file_and_line_of_each_mistake(self):
        for line, problem in (('  RedPanda: Hi.', 'RedPanda is not there'), ('  Diz angry: Hi.', 'never angry'),
                              ('  Joe: Hi.', 'nobody called Joe'), (f'  Diz: {"Hi " * 61}', '18[0-9] letters'),
                              ('  show R1_Bakery 7', 'no look 7'), ('  show R1_Fountain 1', 'player chooses'),
                              ('  look Moon', 'no mark Moon'), ('  Diz sing', 'nobody can "sing"'),
                              ('  dance', '"dance" is not known'), ('  Wait 3', 'name=value'), ('fire', 'begins with "fire"')):
            with self.subTest(line):
                told = self.stories(STORY.replace('  Diz: Pull!', f'  Diz: Pull!\n{line}'))
                mistakes = told.mistakes
                if not mistakes:
                    with self.assertRaises(ValueError) as raised:
                        QuestScene(told.quests['3'], told).play()
                    mistakes = [str(raised.exception)]
                self.assertRegex(mistakes[0], f'^Test.story:16: .*{problem}')

    def test_join_the_lessons_of_a_level(self):
        told = self.stories('lesson || "Up and down."\nlesson -- "To and fro."\nlesson honey "Sticky."\n')
        self.assertEqual(told.mistakes, [])
        first = Lesson(next(iter(told.tutorials.values())))
        first.play()
        self.assertEqual((len(told.tutorials), way(first).count('OpenFTUEMessagePopup')), (2, 2))

    def test_skip_an_events_talk_without_missing_the_prize(self):
        event = EventScene(self.stories("""event Cup_End
  Diz: It is over.
  CheckPrize; on Prize prize
  Diz: Nothing for us.
  wait 0; on finished bye
  label prize
  ShowPrize
  label bye
""").events['Cup_End'])
        event.play()
        for events, shows in (('Prize', 'SKIP'), 1), (('SKIP',), 0), ((), 0):
            self.assertEqual(way(event, *events).count('ShowPrize'), shows)
        self.assertEqual(way(event)[-2:], ['FinishQuestSequence', 'DestroyOwner'])

    def test_refuse_a_second_tutorial_for_one_moment(self):
        mistakes = self.stories('tutorial A on Level_Success; level 3\ntutorial B on Level_Success; level 3\n').mistakes
        self.assertRegex(mistakes[0], '^Test.story:2: only the first')

    def test_read_cells_as_sketches_draw_them(self):
        self.assertEqual([kinds(cell) for cell in ('k3', '[R]2', 'frost1(m1)', 'R/2', '?', '#', 'honeyv', '~')],
                         [['k', 'k3'], ['cage'], ['frost', 'frost1'], ['wrapper'], [], [], ['honey'], ['hidden']])
        self.assertEqual(rows('moves: 1\n\n. k2\n. .\n\n. .\n'), [['.', '.'], ['.', 'k2']])  # the lowest first


if __name__ == '__main__':
    unittest.main()
