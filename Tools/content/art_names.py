"""Lists all pictures, rigs and sounds before they are made, for the check of the content."""
import json
import sys
from pathlib import Path

import pictures
import sounds


def build(target: Path) -> None:
    from atlases import ATLASES, HOSTED_ATLASES
    names, mistakes = set(), []
    themes = sorted({theme for kind in [*ATLASES.values(), *HOSTED_ATLASES.values()] for theme in kind.themes})
    for theme in themes:
        names |= pictures.drawn_by(theme).keys()
        mistakes += getattr(sys.modules.get(theme), 'MISTAKES', [])
        names |= {file.stem for file in (pictures.ART / theme).glob('*.svg')}
    made = dict(pictures={name: {} for name in sorted(names)}, rigs=pictures.rigs_of(themes), sounds=sorted(sounds.clips()))
    (target / 'art.json').write_text(json.dumps(made))
    if mistakes:
        raise ValueError('\n'.join(mistakes))
