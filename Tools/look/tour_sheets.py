"""Lays out a script's pictures on contact sheets: each stop upright, and beside it on its side."""

from itertools import groupby

from PIL import Image, ImageDraw, ImageFont

FONT = "/usr/share/fonts/truetype/noto/NotoSans-Bold.ttf"
LONGER_SIDE = 560  # of a picture on the sheet
SHEET_WIDTH, ROWS = 2760, 3
GAP, CAPTION = 24, 40
PAPER, INK = "#20242C", "#E8ECF4"


def shrunk(path):
    picture = Image.open(path).convert("RGB")
    picture.thumbnail((LONGER_SIDE, LONGER_SIDE), Image.LANCZOS)
    return picture


def card_of(caption, paths):
    pictures = sorted(map(shrunk, paths), key=lambda picture: picture.width)
    width = sum(picture.width for picture in pictures) + GAP // 3 * (len(pictures) - 1)
    card = Image.new("RGB", (width, CAPTION + LONGER_SIDE), PAPER)
    ImageDraw.Draw(card).text((0, 4), caption, INK, ImageFont.truetype(FONT, 22))
    left = 0
    for picture in pictures:
        card.paste(picture, (left, CAPTION))
        left += picture.width + GAP // 3
    return card


def rows_of(cards):
    rows = []
    for card in cards:
        if not rows or width_of([*rows[-1], card]) > SHEET_WIDTH:
            rows.append([])
        rows[-1].append(card)
    return rows


def width_of(row):
    return GAP + sum(card.width + GAP for card in row)


def sheet_of(rows):
    step = CAPTION + LONGER_SIDE + GAP
    sheet = Image.new("RGB", (max(map(width_of, rows)), len(rows) * step), PAPER)
    for number, row in enumerate(rows):
        for place, card in enumerate(row):
            sheet.paste(card, (width_of(row[:place]), number * step))
    return sheet


def make_sheets(name, pictures, into):
    """Makes sheets of the folder `pictures`, in the order of their time. Returns the sheets'
    paths."""
    paths = sorted(pictures.glob("*.png"), key=lambda path: (path.stat().st_mtime_ns, path.name))
    if not paths:
        return []
    stops = groupby(paths, key=lambda path: path.name.split(".")[0])
    rows = rows_of(card_of(f"{name}  {stop}", list(views)) for stop, views in stops)
    stem = name.replace("/", "-")
    for old in into.glob(f"{stem}.*.png"):
        old.unlink()
    sheets = []
    for first in range(0, len(rows), ROWS):
        sheets.append(into / f"{stem}.{len(sheets) + 1}.png")
        sheet_of(rows[first:first + ROWS]).save(sheets[-1], compress_level=3)
    return sheets
