import type { IconComponent } from "#core/feature.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { paletteColors } from "#common/kinds.ts";
import { InfoBox } from "../../card/InfoBox.tsx";
import { ColorSwatch } from "../../form/ColorSwatch.tsx";
import { ChipLabel } from "../../list/ChipLabel.tsx";
import { OverflowText } from "../../text/OverflowText.tsx";
import type { AbilityLevel } from "./ability.ts";

const NoDot: IconComponent = () => <ColorSwatch color="" />;
const dots = Object.fromEntries(paletteColors.map((color): [string, IconComponent] => [color, () => <ColorSwatch color={color} />]));

type AbilitiesBoxProps = {
  title: string;
  list: { name?: string | null; level?: Pick<AbilityLevel, "name" | "color"> | null }[];
  /** Stands for the level where there is none. */
  notSelected: string;
  status?: RequestStatus;
  className?: string;
};

/** What somebody can do, and how well. The card is not there when there is nothing to tell. */
export const AbilitiesBox = ({ title, list, notSelected, status, className }: AbilitiesBoxProps) => (
  <InfoBox
    title={title}
    status={status}
    listClassName={className}
    list={list.map(({ name, level }) => ({
      icon: dots[level?.color ?? ""] ?? NoDot,
      tooltip: level?.name,
      text: name,
      // the chips end where the card's title would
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
