/*
 * Shows the date, duration and long text components with samples that bring out their edge cases.
 * One example lists dates and durations, and the other puts long texts into a box whose width
 * follows a slider. The default export registers both under one title.
 */
import { useState } from "react";
import Slider from "@mui/material/Slider";
import { gallery } from "../gallery/gallery.ts";
import { DateRangeText } from "./DateRangeText.tsx";
import { DateText } from "./DateText.tsx";
import { DateTimeText } from "./DateTimeText.tsx";
import { DurationText } from "./DurationText.tsx";
import { ElapsedTimeText } from "./ElapsedTimeText.tsx";
import { OverflowText } from "./OverflowText.tsx";
import { RelativeTimeText } from "./RelativeTimeText.tsx";
import { ShowMoreText } from "./ShowMoreText.tsx";
import { TimeZoneName } from "./TimeZoneName.tsx";

/**
 * The fixed label width aligns the samples, and `min-w-0` lets a long sample shrink instead of
 * widening the row.
 */
const Line = ({ label, children }: { label: string; children: React.ReactNode }) => (
  <div className="flex gap-4 py-1">
    <span className="w-56 flex-none text-muted">{label}</span>
    <span className="min-w-0 text-ink">{children}</span>
  </div>
);

const kyiv = "Europe/Kyiv";
/**
 * Read once when the module loads, so the samples keep their distances from each other while their
 * relative texts age.
 */
const now = Date.now();
/**
 * Negative minutes give a future date. `ago(1500)` is 25 hours back, which reads as one day.
 */
const ago = (minutes: number) => new Date(now - minutes * 60_000);

/**
 * 22:30Z is already 1:30 AM on 15 July in Kyiv, while the birthday stays on 14 March in Los
 * Angeles, because it has no time. "Mars/Base" falls back to UTC, and "soon" renders nothing.
 */
const Dates = () => (
  <>
    <Line label="Birthday, a calendar day">
      <DateText value="1991-03-14" timezone="America/Los_Angeles" passed />
    </Line>
    <Line label="Moment, late in Kyiv">
      <DateTimeText value="2026-07-14T22:30:00Z" timezone={kyiv} />
    </Line>
    <Line label="Read and written by pattern">
      <DateTimeText value="2026-07-14 22:30" parse="yyyy-MM-dd HH:mm" specificFormat="dd.MM, HH:mm" timezone={kyiv} />
    </Line>
    <Line label="Range in one day">
      <DateRangeText start="2026-07-14T06:00:00Z" end="2026-07-14T14:30:00Z" timezone={kyiv} />
    </Line>
    <Line label="Range over midnight">
      <DateRangeText start="2026-07-14T20:00:00Z" end="2026-07-14T22:00:00Z" timezone={kyiv} />
    </Line>
    <Line label="In office since">
      <ElapsedTimeText value="2019-09-02" />
    </Line>
    <Line label="Durations">
      <DurationText days={2} hours={1.9} />; <DurationText hours={1.5} disableFloor />
    </Line>
    <Line label="Updated">
      <RelativeTimeText value={ago(0)} />, <RelativeTimeText value={ago(38)} />, <RelativeTimeText value={ago(1500)} />,{" "}
      <RelativeTimeText value={ago(-60 * 24 * 20)} />
    </Line>
    <Line label="Zones">
      <TimeZoneName value={kyiv} />
      <TimeZoneName value="America/New_York" />
      <TimeZoneName value="Mars/Base" />
    </Line>
    <Line label="No date at all">
      <DateText value="soon" />
    </Line>
  </>
);

/**
 * Repeated below, so that it exceeds three lines in a narrow box.
 */
const long =
  "Shape the screens that a skipper reads in rain and at night. You will own the display of one instrument from the first sketch. ";

/** Truncation follows the width of the container. */
function Cut() {
  // In pixels. Moving it shows where the title starts to be cut and where the button for more text
  // appears.
  const [width, setWidth] = useState(600);
  // Counts clicks that bubble up to the wrapper. The expanding button stops its own clicks, so
  // only clicks on the text raise the number.
  const [presses, setPresses] = useState(0);
  return (
    <>
      <Slider aria-label="Width" min={160} max={1000} value={width} onChange={(_, next) => setWidth(next as number)} className="max-w-80" />
      <div style={{ width }} className="grid gap-3 rounded-lg border border-line bg-surface p-3">
        <OverflowText>
          Lead product designer, <b>Kyiv</b>
        </OverflowText>
        <div role="presentation" onClick={() => setPresses(presses + 1)}>
          <ShowMoreText>{long.repeat(2)}</ShowMoreText>
        </div>
        Presses that reached the card: {presses}
      </div>
    </>
  );
}

export default gallery("Dates, durations and long texts", { Dates, Cut });
