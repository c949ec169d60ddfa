"""Tests of levels.py, on a few tiny levels of their own: /usr/bin/python3 Tools/content/level_tests.py"""
import argparse
import json
import shutil
import subprocess
import sys
import tempfile
import unittest
from pathlib import Path
from unittest import mock

sys.dont_write_bytecode = True
import levels  # noqa: E402
from level_tools import boards, measuring, overview, published, tables  # noqa: E402
from level_tools.level import read_levels  # noqa: E402

SKETCH = 'grade: 1\ncolors: R B G\ngoals: R 5\n\n? ? ? k\n? ? ? ?\n? ? ? ?\n'


@mock.patch.object(measuring, 'PLAYS', 2)
class Levels(unittest.TestCase):

    def setUp(self):
        temporary = tempfile.TemporaryDirectory()
        self.addCleanup(temporary.cleanup)
        self.content, self.hosted = Path(temporary.name, 'Content'), Path(temporary.name, 'Hosted/Files/Levels')
        self.sketch, self.file = self.content / 'Sketches/Levels/Level21.sketch', self.content / 'Levels/Level21.bytes'
        self.sketch.parent.mkdir(parents=True)
        self.file.parent.mkdir()
        self.hosted.mkdir(parents=True)
        (self.content / 'Sketches/PLAN.md').write_text('| 25 | teaches | Generic | 1 | rock |')
        self.sketch.write_text(SKETCH)
        kept = mock.patch.object(published, 'KEPT', self.content / 'Kept')
        kept.start()
        self.addCleanup(kept.stop)

    def make(self, measures: bool = True) -> str:
        order = argparse.Namespace(files=not measures, quick=False, again=False, keep_moves=False)
        every = read_levels(self.content)
        lines = [levels.make(level, order) for level in every]
        levels.write_tables(every)
        return '\n'.join(lines)

    def problems(self) -> str:
        every = read_levels(self.content)
        return '\n'.join(levels.out_of_date(every, every))

    def change(self, file: Path, old: str, new: str) -> None:
        self.assertIn(old, file.read_text())
        file.write_text(file.read_text().replace(old, new))

    def test_are_measured_once_and_again_when_they_change(self):
        self.make()
        self.assertIn('grade: 1\nmoves: 15\n', self.sketch.read_text())
        self.assertEqual(self.problems(), '')
        with mock.patch.object(measuring, 'programs', None):
            self.change(self.sketch, 'grade', 'about: Other words.\ngrade')
            self.make()

        self.change(self.sketch, 'moves: 15', 'moves: 19')
        self.assertRegex(self.problems(), 'not what its sketch gives.*\n.*not measured')
        self.make()
        self.assertEqual((json.loads(self.file.read_text())['LD']['M'], self.problems()), (19, ''))

    def test_that_were_changed_by_hand_stay_until_the_sketch_goes(self):
        self.make()
        self.change(self.file, '"RED_PIECE": 5', '"RED_PIECE":   6')
        changed = self.file.read_text()
        self.assertIn('the change or Level21.sketch must go', self.make())
        self.sketch.unlink()
        self.assertNotIn('REFUSED', self.make())
        self.assertEqual(self.file.read_text(), changed.replace(':   6', ': 6'))
        self.assertIn('"21"', (self.content / 'Levels/LevelHashes.bytes').read_text())

    def test_from_41_on_are_only_hosted(self):
        self.sketch.rename(self.sketch.with_stem('Level40'))
        self.sketch.with_stem('Level41').write_text(SKETCH.replace('? ? ? k', '? k ? ?'))
        self.make()
        for folder, file, listed in (self.file.parent, 'Level40', ['40']), (self.hosted, 'Level41', ['40', '41']):
            self.assertEqual(sorted(found.stem for found in folder.iterdir()), [file, 'LevelHashes'])
            self.assertEqual(list(json.loads((folder / 'LevelHashes.bytes').read_text())), listed)

        self.sketch.with_stem('Level41').unlink()
        self.assertRegex(self.make(), r'\n +41 +1 ')
        (self.hosted / 'Level41.bytes').rename(self.file.with_stem('Level41'))
        self.assertIn('Level41.bytes belongs in Hosted/Files/Levels', self.problems())

    def test_are_told_their_faults_and_misses_by_number(self):
        (self.sketch.parent / 'Level22.sketch').write_text(SKETCH.replace('? ? ? k', 'k ? ? ?'))
        (self.sketch.parent / 'Level23.sketch').write_text(SKETCH.replace('k', 'x'))
        (self.sketch.parent / 'Level24.sketch').write_text(SKETCH.replace('k', 'rockR'))
        self.assertRegex(self.make(), r'22  REFUSED: .* level 21.*\n +23  REFUSED: No such token.*\n'
                                      r' +24 .* MISSES the order \(rock is taught at 25\)')
        self.assertEqual(sorted(file.stem for file in self.file.parent.iterdir()), ['Level21', 'Level24', 'LevelHashes'])

    def on_site(self) -> dict[str, int]:
        """The moves of each level that players get."""
        site = self.content / 'Site'
        shutil.rmtree(site, ignore_errors=True)
        for folder in (self.file.parent, self.hosted):
            shutil.copytree(folder, site, dirs_exist_ok=True)
        published.settle(site)
        return {file.stem: json.loads(file.read_text())['LD']['M'] for file in site.glob('Level[0-9]*')}

    def save(self, level_id: int, mode: int = 1, moves: int = 15) -> None:
        """Saves as the level editor does, without a sketch."""
        level = json.loads(self.file.read_text())
        level['LD'] |= {'LevelID': level_id, 'M': moves, 'GT': mode}
        level['LD']['LB'][0]['BP'][0][0]['C'] = level_id % 3 + 1
        (self.hosted / f'Level{level_id}.bytes').write_text(json.dumps(level))

    def test_reach_players_only_when_they_have_passed(self):
        self.sketch = self.sketch.rename(self.sketch.with_stem('Level40'))
        self.file = self.file.with_stem('Level40')
        self.make()
        self.save(41)
        (self.hosted / 'Level41_B.bytes').write_text('{"LD": {"M": 9}}')
        self.assertEqual(self.on_site(), {'Level40': 15, 'Level41_B': 9})
        self.make()
        was = {'Level40': 15, 'Level41': 15, 'Level41_B': 9}
        self.assertEqual(self.on_site(), was)

        self.save(41, moves=16)
        self.save(42, mode=0)
        self.save(43)
        self.assertEqual(self.on_site(), was)
        self.save(41, mode=0, moves=16)
        self.assertRegex(self.make(), r'41  REFUSED: The level has no mode\n +42  REFUSED.*\n +43 +1 ')
        self.assertEqual(self.on_site(), was)
        self.assertRegex('\n'.join(published.held_back(self.content)),
                         'Level41.*players keep the one before\n.*Level42.*not in the game yet\n.*Level43.*waits for level 42$')

        self.save(41, moves=17)
        self.save(42)
        self.make()
        self.assertEqual(self.on_site(), was | {'Level41': 17, 'Level42': 15, 'Level43': 15})
        self.assertEqual(list(published.held_back(self.content)), [])

    def test_are_easier_after_a_hard_one(self):
        (self.content / 'Sketches/PLAN.md').write_text('| 20 | tests | Generic | 4 | rock |')
        self.change(self.sketch, 'grade: 1', 'grade: 3')
        self.assertIn('MISSES a rest', self.make())
        self.change(self.sketch, 'grade: 3', 'grade: 2')
        self.assertNotIn('a rest', self.make())

    def test_lie_in_one_picture_with_what_they_asked_of_a_life(self):
        self.make()
        figures, life = self.content / 'Sketches/FIGURES.md', self.content / 'Life'
        self.assertIn('Levels.csv is missing', overview.draw(figures, life, self.content))
        self.assertFalse((self.content / 'Overview.png').exists())
        life.mkdir()
        (life / 'Levels.csv').write_text('level,attempts,coins\n21,3,1200\n')
        self.assertEqual(overview.draw(figures, life, self.content), 0)
        self.assertTrue((self.content / 'Overview.png').exists())

    def test_get_no_sheet_when_the_game_does_not_draw_them(self):
        every, old = read_levels(self.content), self.content / 'Levels21-21.png'
        old.touch()
        failed = subprocess.CompletedProcess(['look'], 1, '', 'look: no window')
        with mock.patch.object(boards.programs, 'run', return_value=failed):
            self.assertIn('level 21 was not drawn: look: no window', boards.draw_sheets(every, self.content, 1))
        self.assertFalse(old.exists())


if __name__ == '__main__':
    unittest.main()
