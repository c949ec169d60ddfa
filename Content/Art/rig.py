"""Joints of a figure in the form that the game reads."""


def rig(name, joints, order, origin, unit=1, looks={}, shared={}):
    """Lists the parts in drawing order, each placed from its parent's joint, with y up. `joints`
    are part: (point, parent).

    `origin` is the place of a figure without a parent joint: the middle between its feet. `looks`
    names the pictures of parts that have several, with other facts about each; the first one is
    shown at rest. `shared` names pictures of other rigs.
    """
    parts = []
    for depth, part in enumerate(order):
        (x, y), parent = joints[part]
        from_x, from_y = joints[parent][0] if parent else origin
        entry = dict(name=part, parent=parent, sprite=shared.get(part, f'{name}_{part}'), order=10 * depth,
                     position=[round((x - from_x) / unit, 4), round((from_y - y) / unit, 4)])
        if part in looks:
            entry['looks'] = {look: dict(sprite=f'{name}_{part}_{look}') | more for look, more in looks[part].items()}
            entry |= next(iter(entry['looks'].values()))
        parts.append(entry)
    return dict(parts=parts)
