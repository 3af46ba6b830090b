import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { OverflowText } from "../text/OverflowText.tsx";
import { RelativeTimeText } from "../text/RelativeTimeText.tsx";
import { columnTitle } from "./translationKeys.ts";

type CardDetailsProps = {
  /** Namespace with the column titles, which label the details. */
  of: string;
  details: Record<string, string | number | null | undefined>;
  /** Date of the last change. */
  date: string;
};

/** Details of a record on a phone's card, labelled like the table's columns. */
export function CardDetails({ of, details, date }: CardDetailsProps) {
  const { t } = useTranslation(of);
  const { timezone } = useTimezone();
  const lines = Object.entries(details).filter(([, value]) => value || value === 0);
  const last = lines.pop();
  const renderLine = ([name, value]: (typeof lines)[number]) => (
    <OverflowText key={name} className="text-xs">{`${t(columnTitle(of, name))}: ${value}`}</OverflowText>
  );
  return (
    <div className="flex flex-col gap-0.5">
      {lines.map(renderLine)}
      <div className="flex justify-between gap-3">
        {last && renderLine(last)}
        <time className="flex-none text-xs text-muted">
          <RelativeTimeText value={date} timezone={timezone} />
        </time>
      </div>
    </div>
  );
}
