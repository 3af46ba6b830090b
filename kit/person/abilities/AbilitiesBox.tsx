/*
 * Shows abilities as rows of an `InfoBox`, each with a colored dot, a name and a chip for the
 * level. The color of the level selects a prepared dot component and also fills the chip. Without
 * a level, the chip has no border and shows the `notSelected` text.
 */
import type { IconComponent } from "#core/feature.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { paletteColors } from "#common/kinds.ts";
import { InfoBox } from "../../card/InfoBox.tsx";
import { ColorSwatch } from "../../form/ColorSwatch.tsx";
import { ChipLabel } from "../../list/ChipLabel.tsx";
import { OverflowText } from "../../text/OverflowText.tsx";
import type { AbilityLevel } from "./ability.ts";

/**
 * Used when the level is missing, has no color, or has one outside the palette.
 */
const NoDot: IconComponent = () => <ColorSwatch color="" />;
/**
 * Created once for the whole palette, because `InfoBox` takes components as icons. Components
 * created during rendering would be new types each time, and React would remount the dots.
 */
const dots = Object.fromEntries(paletteColors.map((color): [string, IconComponent] => [color, () => <ColorSwatch color={color} />]));

type AbilitiesBoxProps = {
  title: string;
  /**
   * The color is a plain string rather than a palette key, hence the fallback when looking up the
   * dot.
   */
  list: { name?: string | null; level?: Pick<AbilityLevel, "name" | "color"> | null }[];
  /** Text for entries without a level. */
  notSelected: string;
  status?: RequestStatus;
  className?: string;
};

/** Card with skills or languages and their levels; hidden if empty. */
export const AbilitiesBox = ({ title, list, notSelected, status, className }: AbilitiesBoxProps) => (
  <InfoBox
    title={title}
    status={status}
    listClassName={className}
    list={list.map(({ name, level }) => ({
      icon: dots[level?.color ?? ""] ?? NoDot,
      tooltip: level?.name,
      text: name,
      // Aligns the end of the chips with the card's title.
      listItemClassName: "pr-2",
      actions: [
        <ChipLabel
          key="level"
          disableMargin
          bgColor={level?.color}
          border={!!level}
          label={
            <span className="block max-w-32">
              <OverflowText component="span" variant="inherit" className="block">
                {level?.name ?? notSelected}
              </OverflowText>
            </span>
          }
        />,
      ],
    }))}
  />
);
