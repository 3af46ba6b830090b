// Icons of scales. They are separate from the other icons to keep the public page small.
import {
  EmojiFilled,
  EmojiMehFilled,
  EmojiMehRegular,
  EmojiRegular,
  EmojiSadFilled,
  EmojiSadRegular,
  EmojiSadSlightFilled,
  EmojiSadSlightRegular,
  EmojiSmileSlightFilled,
  EmojiSmileSlightRegular,
  HeartFilled,
  HeartRegular,
  StarFilled,
  StarRegular,
  ThumbLikeFilled,
  ThumbLikeRegular,
} from "@fluentui/react-icons";
import type { PaletteColor } from "#common/kinds.ts";
import type { SurveyIconicIcon } from "#common/scales.ts";
import type { IconComponent } from "#core/feature.ts";

/**
 * `icon` is the outlined drawing and `filled` the solid one. `color` is a palette name that the
 * fields put into a CSS variable, so "red" becomes `--red-mark`.
 */
export type ScaleIcon = { icon: IconComponent; filled: IconComponent; color: PaletteColor };

/** Sorted from unhappiest to happiest. */
export const surveyMoodFaceIcons: readonly ScaleIcon[] = [
  { icon: EmojiSadRegular, filled: EmojiSadFilled, color: "red" },
  { icon: EmojiSadSlightRegular, filled: EmojiSadSlightFilled, color: "orange" },
  { icon: EmojiMehRegular, filled: EmojiMehFilled, color: "yellow" },
  { icon: EmojiSmileSlightRegular, filled: EmojiSmileSlightFilled, color: "green" },
  { icon: EmojiRegular, filled: EmojiFilled, color: "lime" },
];

/**
 * The keys are the values stored in `scale.payload.icon`, unlike the faces above, which are stored
 * by index. The order here has no effect on the select, which follows the common list of names.
 * The Record type makes compilation fail if a name from that list has no entry.
 */
export const surveyIconicIcons: Record<SurveyIconicIcon, ScaleIcon> = {
  star: { icon: StarRegular, filled: StarFilled, color: "yellow" },
  heart: { icon: HeartRegular, filled: HeartFilled, color: "red" },
  finger: { icon: ThumbLikeRegular, filled: ThumbLikeFilled, color: "lime" },
};
