/*
 * Builds a gallery page for chips: the palette, special cases of a single chip, and rows of chips
 * in containers of limited width.
 */
import { useState } from "react";
import { paletteColors } from "#common/kinds.ts";
import { gallery } from "../gallery/gallery.ts";
import { ChipLabel } from "./ChipLabel.tsx";
import { ChipList } from "./ChipList.tsx";

const names = [
  "Mentor",
  "Remote",
  "First aid",
  "Kyiv",
  "Speaks Polish",
  "Driver",
  "Design guild",
  "On call",
  "Union",
  "Alumni",
  "Board",
  "Part-time",
];
/**
 * Starts at the second palette colour, so "Mentor" gets paletteColors[1]. The fourth tag, "Kyiv",
 * gets "white" instead.
 */
const tags = names.map((name, index) => ({ id: name, name, color: index === 3 ? "white" : paletteColors[index + 1] }));

/**
 * Shows each colour twice, because the chip without a handler is a plain span and the one with
 * `onDelete` is MUI's. Differences between the two are visible side by side.
 */
const Colors = () => (
  <div className="flex flex-wrap gap-4">
    {paletteColors.map((color) => (
      <span key={color}>
        <ChipLabel label={color} bgColor={color} />
        <ChipLabel label="Tag" bgColor={color} onDelete={() => {}} />
      </span>
    ))}
  </div>
);

/**
 * The last chip is in a container of 8rem, where its label has to be truncated.
 */
const Kinds = () => (
  <div className="flex flex-wrap items-center gap-2">
    <ChipLabel label="Without a border" bgColor="sky" border={false} />
    <ChipLabel label="Red on gray" bgColor="gray" textColor="red" />
    <ChipLabel label="Can be pressed" bgColor="indigo" onClick={() => {}} />
    <ChipLabel label="A colour that is none" bgColor="no_color" />
    <span className="w-32">
      <ChipLabel label="Longer than the place that it has" bgColor="teal" />
    </span>
  </div>
);

/**
 * The slider changes the width of the first container, whose list measures its chips again 400 ms
 * after the last change. The second container is fixed: it shows a list of two chips, and one with
 * `slice` off, which renders all twelve and clips those that do not fit.
 */
function OneLine() {
  const [width, setWidth] = useState(280);
  return (
    <>
      <label className="mb-3 flex items-center gap-2">
        Width
        <input type="range" min={40} max={900} value={width} onChange={({ target }) => setWidth(Number(target.value))} />
      </label>
      <div style={{ width }} className="rounded-lg border border-line bg-surface p-2">
        <ChipList list={tags} isResizing />
      </div>
      <div className="mt-3 w-70 overflow-hidden rounded-lg border border-line bg-surface p-2">
        <ChipList list={tags.slice(0, 2)} />
        <ChipList list={tags} slice={false} />
      </div>
    </>
  );
}

export default gallery("Chips", { Colors, Kinds, OneLine });
