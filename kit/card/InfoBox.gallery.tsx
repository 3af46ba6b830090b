/*
 * Shows boxes of facts with the kinds of rows they support, from plain text to links, buttons,
 * actions and sublists. The rows are plain data that `InfoBox` filters and renders, so an example
 * is changed by editing its list. Some rows are edge cases on purpose, such as one without text
 * and one too long for its line.
 */
import {
  BriefcaseRegular,
  BuildingRegular,
  CalendarRegular,
  ClockRegular,
  FoodCakeRegular,
  LocationRegular,
  MailRegular,
  MoneyRegular,
  PersonRegular,
  PhoneRegular,
} from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { gallery } from "../gallery/gallery.ts";
import { ActionIcon } from "../feedback/ActionIcon.tsx";
import { CopyLinkButton } from "../feedback/CopyLinkButton.tsx";
import { DateText } from "../text/DateText.tsx";
import { ElapsedTimeText } from "../text/ElapsedTimeText.tsx";
import { InfoBox } from "./InfoBox.tsx";
import { SystemInfoBox } from "./SystemInfoBox.tsx";

/**
 * Calculated once when the module loads, so rendering again does not change the date.
 */
const justNow = new Date();
/**
 * The key is needed because actions are passed as an array. It must differ from the keys of other
 * actions in the same row, such as "first" below.
 */
const copy = (text: string) => <CopyLinkButton key="copy" link={text} tooltip="Copy" />;

/**
 * Two columns on large screens, the left one twice as wide, and one column below that. The long
 * job title is truncated and also has a `subtextTooltip`, so the tooltip with its full text opens
 * above, clear of the other one. Of the leaders, the row with `to` becomes a link and the row with
 * `onClick` a button, both with an arrow.
 */
const Record = () => (
  <div className="grid items-start gap-2 lg:grid-cols-[minmax(0,2fr)_minmax(0,1fr)]">
    <div className="grid gap-2">
      <InfoBox
        title="Main information"
        list={[
          { icon: MailRegular, tooltip: "Email", text: "daria.kovalenko@northbeam.com", actions: [copy("daria.kovalenko@northbeam.com")] },
          { icon: FoodCakeRegular, tooltip: "Birthday", text: <DateText value="1991-03-14" passed /> },
          { icon: PersonRegular, text: "Female" },
          {
            icon: PhoneRegular,
            text: "+380671234567",
            actions: [<ActionIcon key="first" icon={PhoneRegular} title="This is an emergency contact" />, copy("+380671234567")],
          },
          // not rendered, because it has no text
          { icon: PersonRegular, text: "" },
        ]}
      />
      <InfoBox
        title="Job info"
        list={[
          {
            icon: BriefcaseRegular,
            text: "Lead product designer for the instruments that are read in rain, in fog and at night",
            subtextTooltip: "Since 2 September 2019",
          },
          { icon: CalendarRegular, text: <DateText value="2019-09-02" />, subtext: <ElapsedTimeText value="2019-09-02" /> },
          { icon: LocationRegular, text: "Ukraine, 01054, Kyiv", subtext: "Bohdana Khmelnytskoho 17" },
          { divider: true },
          { icon: ClockRegular, text: "Flexible week (40h)" },
        ]}
      />
    </div>
    <div className="grid gap-2">
      <InfoBox
        title="Leaders"
        list={[
          { icon: PersonRegular, text: "Clara Brandt", subtext: "Immediate supervisor", to: "/CardBox" },
          { icon: PersonRegular, text: "Mina Castellano", subtext: "Head of group: Brand council", onClick: () => {} },
        ]}
        footer={
          <Button fullWidth variant="outlined">
            Show full list
          </Button>
        }
      />
      <SystemInfoBox createdAt="2026-01-12T08:30:00Z" updatedAt={justNow} />
    </div>
  </div>
);

/**
 * Shared by the examples below, both as a sublist and as a list of its own.
 */
const offices = [
  { icon: LocationRegular, text: "Ukraine, 01054, Kyiv, Bohdana Khmelnytskoho 17" },
  { icon: LocationRegular, text: "Germany, 10119, Berlin, Torstrasse 140" },
];
/**
 * The same offices appear twice: the first sublist is always shown, the second can be folded. The
 * repeated sentence is too long for one line and wraps, because `disableTruncate` is set.
 * `grid-cols-1` replaces the default columns, which would place short rows side by side.
 */
const Sublists = () => (
  <InfoBox
    title="Key information"
    listClassName="grid-cols-1"
    list={[
      {
        icon: MoneyRegular,
        text: (
          <>
            Salary: From <b>2800</b> To <b>3600</b> EUR
          </>
        ),
      },
      { icon: BuildingRegular, text: "Offices", sublist: offices, disableCollapse: true },
      { icon: BuildingRegular, text: "Former offices", sublist: offices },
      {
        icon: BriefcaseRegular,
        disableTruncate: true,
        text: "Watch people steer, then draw what they need and nothing else. ".repeat(4),
      },
    ]}
  />
);

/**
 * Without the card's own border, only the lines around and between the rows remain.
 */
const Borders = () => <InfoBox borders disableShadow listClassName="grid-cols-1" list={offices} />;
/**
 * Needs a list even while loading, since a box without rows is not rendered. The hidden rows give
 * the placeholder its height.
 */
const Loading = () => <InfoBox title="Offices" status="loading" list={offices} />;

export default gallery("Boxes of facts", { Record, Sublists, Borders, Loading });
