/*
 * Shows the small feedback controls side by side with sample data, grouped into sections that are
 * handed to `gallery` at the end. The sections share no state: only the row of chart types
 * remembers a choice, and the rest is fixed or reports through snackbars. Buttons that show a
 * message reach the queue of `SnackbarHost` through its context, so they do nothing visible
 * without that host above them.
 */
import { DeleteRegular, PinRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useState } from "react";
import { paletteColors } from "#common/kinds.ts";
import { chartTypeOptions } from "../constants/chartTypeOptions.ts";
import { gallery } from "../gallery/gallery.ts";
import * as glyphs from "../icons/glyphs.tsx";
import * as logos from "../icons/logos.tsx";
import { PortfolioBox } from "../person/PortfolioBox.tsx";
import { ActionIcon } from "./ActionIcon.tsx";
import { CopyLinkButton } from "./CopyLinkButton.tsx";
import { CountBadge } from "./CountBadge.tsx";
import { HighlightFrame } from "./HighlightFrame.tsx";
import { IconToggleButton } from "./IconToggleButton.tsx";
import { useSnackbarInitiator, type SnackbarVariant } from "./SnackbarHost.tsx";
import { CornerSpinner, OverlaySpinner } from "./Spinners.tsx";
import { TooltipIconButton } from "./TooltipIconButton.tsx";

/**
 * A `CountBadge` without children still keeps its minimum size, so the third one appears as an
 * empty dot. Each palette colour is also the title of its icon, which names it in the tooltip.
 */
function Buttons() {
  const { show } = useSnackbarInitiator();
  // Holds the type of the one pressed button; choosing another releases it, because each button
  // compares its own type with this value.
  const [kind, setKind] = useState<string>("pie");
  return (
    <div className="flex flex-wrap items-center gap-4">
      <TooltipIconButton title="Delete">
        <DeleteRegular />
      </TooltipIconButton>
      <TooltipIconButton title="Only the owner may delete it" buttonProps={{ disabled: true }}>
        <DeleteRegular />
      </TooltipIconButton>
      <span className="flex gap-0.5">
        {chartTypeOptions.map((option) => (
          <IconToggleButton key={option.type} config={option} isActive={kind === option.type} onClick={() => setKind(option.type)} />
        ))}
      </span>
      <CopyLinkButton link="https://northbeam.com/jobs" tooltip="Copy link" onCopy={() => show({ title: "Link copied" }, "info")} />
      <CountBadge>2</CountBadge>
      <CountBadge>48</CountBadge>
      <CountBadge />
      {paletteColors.map((color) => (
        <ActionIcon key={color} icon={PinRegular} color={color} title={color} />
      ))}
    </div>
  );
}

/**
 * `relative` makes each box the reference for absolutely positioned content inside it.
 */
const box = "relative h-24 w-48 rounded-lg border border-line bg-surface p-3";
/**
 * Nothing ends the waiting here: the spinners and the frame are rendered unconditionally.
 */
const Waiting = () => (
  <div className="flex flex-wrap gap-6">
    <div className={box}>
      <OverlaySpinner className="bg-veil" />
      It has to wait
    </div>
    <div className={box}>
      <CornerSpinner />
      Usable while it loads
    </div>
    <div className="flex w-48">
      <HighlightFrame show>Found by the search</HighlightFrame>
    </div>
  </div>
);

/**
 * Variant, title and message. The variant is also the button's label and React key, so each may
 * occur only once. An empty title leaves only the message text.
 */
const messages: [SnackbarVariant, string, string][] = [
  ["success", "Created", "The position 'Product designer' is successfully created"],
  ["error", "Validation error", "Name is required field"],
  ["warning", "Offline", "You lost the internet connection"],
  ["info", "", "Contact copied"],
];
/** Each button shows a message. "Try again" submits the form, which closes error messages. */
function Messages() {
  // The variant buttons don't submit, since MUI's buttons have the type "button" by default.
  // Pressing "error" twice therefore queues the same key, while a submission in between changes
  // it.
  const { show } = useSnackbarInitiator();
  return (
    <form action={() => {}}>
      {messages.map(([variant, title, message]) => (
        <Button key={variant} onClick={() => show({ title, message }, variant)}>
          {variant}
        </Button>
      ))}
      <Button type="submit">Try again</Button>
    </form>
  );
}

const Portfolio = () => (
  <div className="max-w-sm">
    <PortfolioBox
      list={[
        { platform: "gitHub", link: "https://github.com/daria-kovalenko", note: "Ask before you share it" },
        { platform: "behance", link: "https://behance.net/daria-kovalenko/instruments-for-rain-and-night" },
        { platform: "other", link: "https://daria.example.com" },
        { platform: "figma", link: "" },
      ]}
    />
  </div>
);

/**
 * Renders every export of both modules, so each has to be a component that accepts `fontSize`. If
 * both export the same name, the logo replaces the glyph.
 */
const Icons = () => (
  <div className="grid grid-cols-[repeat(auto-fill,minmax(150px,1fr))] gap-3">
    {Object.entries({ ...glyphs, ...logos }).map(([name, Icon]) => (
      <span key={name} className="flex items-center gap-2 text-xs text-muted">
        <Icon fontSize={20} />
        {name}
      </span>
    ))}
  </div>
);

export default gallery("Small controls, messages and icons", { Buttons, Waiting, Messages, Portfolio, Icons });
