"""Puts layouts and figures together from the finished atlases, just as the game does, to judge the whole."""
import json
from functools import cache
from pathlib import Path

from PIL import Image


class Scene:
    """A picture with the middle of its canvas at 0, 0 and y up, like the game's own."""

    def __init__(self, atlases: Path, width: int, height: int):
        self.atlases, self.canvas = atlases, Image.new('RGBA', (width, height))
        self.index, self.rigs = (json.loads((atlases / f'{name}.json').read_text()) for name in ('index', 'rigs'))
        self.page = cache(lambda name: Image.open(atlases / self.index['pages'][name]['file']).convert('RGBA'))

    def sprite(self, name: str, x: float, y: float, across: float = 1, up: float = 1) -> None:
        """Draws a sprite with its pivot at x, y, `across` and `up` times its size."""
        drawn = self.index['sprites'][name]
        left, top = drawn['x'], drawn['y']
        part = self.page(drawn['page']).crop((left, top, left + drawn['width'], top + drawn['height']))
        width, height = drawn['size'][0] * across, drawn['size'][1] * up
        (pivot_x, pivot_y), (x0, y0, x1, y1) = drawn.get('pivot', (.5, .5)), drawn['offset']
        part = part.resize((max(1, round((x1 - x0) * width)), max(1, round((y1 - y0) * height))), Image.LANCZOS)
        spot = (round(self.canvas.width / 2 + x + (x0 - pivot_x) * width),
                round(self.canvas.height / 2 - y - (y1 - pivot_y) * height))
        layer = Image.new('RGBA', self.canvas.size)
        layer.paste(part, spot)
        self.canvas.alpha_composite(layer)

    def figure(self, name: str, x: float, y: float, scale: float, mood: str = 'happy', gesture: str = 'rest') -> None:
        """Draws all parts of a rig, standing at x, y."""
        rig, joints, shown = self.rigs[name], {None: (x, y)}, []
        todo = list(rig['parts'])
        while todo:
            part = todo.pop(0)
            if part['parent'] not in joints:
                todo.append(part)
                continue
            from_x, from_y = joints[part['parent']]
            joints[part['name']] = at = from_x + part['position'][0] * scale, from_y + part['position'][1] * scale
            look = part.get('looks', {}).get(gesture if part['name'] == 'arm_left' else mood, part)
            shown.append((look.get('order', part['order']), look['sprite'], at))
        for _, drawn, at in sorted(shown):
            self.sprite(drawn, *at, scale, scale)


def layout(atlases: Path, name: str) -> Image.Image:
    scene = Scene(atlases, 1920, 1920)
    scene.sprite(name, 0, 0)
    for item in json.loads((atlases / 'layouts.json').read_text())[name]:
        if 'rig' in item:
            scene.figure(item['rig'], *item['position'], item['scale'][0], gesture='wave')
        else:
            scene.sprite(item['sprite'], *item['position'], *item['scale'])
    return scene.canvas
