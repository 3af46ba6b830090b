/*
 * Builds the parts that lists of results share: a name column, a card and a status text, all based
 * on the same respondent and status icon. A candidate takes precedence over a user, and if both
 * are missing, the fallback letter and `MissingName` stand in. Call `respondentRows` once outside
 * of rendering, because each call creates new component types, and React would mount their
 * elements anew.
 */
import type { ComponentType, ReactNode } from "react";
import type { PaletteColor } from "#common/kinds.ts";
import type { IconComponent } from "#core/feature.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { CardAddress } from "#kit/list/CardAddress.tsx";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { PersonLine } from "#kit/list/PersonLine.tsx";
import { StatusText } from "#kit/list/StatusText.tsx";
import type { RecordColumn } from "#kit/section/SectionList.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { respondentOf } from "./respondentOf.ts";

type PersonName = { name: string; avatar?: string | null };
/**
 * Null and undefined both count as missing, for the respondent as well as for the details.
 */
type WithRespondent = {
  candidate?: (PersonName & { email?: string | null }) | null;
  user?: (PersonName & { email?: string | null; position?: { name: string } | null }) | null;
};

type Options<R> = {
  /** Shown in place of a missing name. `fallbackLetter` replaces the picture. */
  MissingName: ComponentType;
  fallbackLetter: string;
  /** Returns the icon for the status of a result, whose colour also marks the edge of the row. `useStatusText` returns its name. */
  statusIconOf: (result: R) => { icon: IconComponent; color: PaletteColor };
  /**
   * A hook that runs while the status icon or text renders, so it must call the same hooks each
   * time.
   */
  useStatusText: () => (result: R) => string;
};

/** Creates the components, the column and the cards that show the respondent and the status in lists of results. */
export function respondentRows<R extends WithRespondent>({ MissingName, fallbackLetter, statusIconOf, useStatusText }: Options<R>) {
  // The components here take the fields of a result as their props, which is why they are rendered
  // with `{...result}`.
  function Avatar(result: R) {
    const person = respondentOf(result);
    return <InitialsAvatar text={person?.name ?? fallbackLetter} fileId={person?.avatar} />;
  }
  const Name = (result: R) => respondentOf(result)?.name ?? <MissingName />;
  // Has to be rendered as an element and not called as a function, since it calls `useStatusText`.
  const StatusIcon = (result: R) => <ActionIcon {...statusIconOf(result)} title={useStatusText()(result)} />;
  const Status = (result: R) => <StatusText {...statusIconOf(result)}>{useStatusText()(result)}</StatusText>;

  const nameColumn: RecordColumn<R> = {
    title: "name",
    type: "text",
    width: { xs: "1fr", md: "27fr" },
    className: "py-1",
    noTypography: true,
    line: statusIconOf,
    // The second line is the email of a candidate or the position of a user. A candidate without
    // an email gets no details, even if the result also has a user.
    content: (result) => (
      <PersonLine
        avatar={<Avatar {...result} />}
        name={<Name {...result} />}
        details={result.candidate ? result.candidate.email : result.user?.position?.name}
      />
    ),
  };
  // Unlike the column, the card shows the email for users too, and places the caller's content
  // below it.
  const card = (result: R, content: ReactNode): CardListEntry => ({
    icon: <Avatar {...result} />,
    name: (
      <span className="flex min-w-0 items-center gap-1.5">
        <OverflowText component="span" className="text-base font-semibold text-ink">
          <Name {...result} />
        </OverflowText>
        <StatusIcon {...result} />
      </span>
    ),
    line: statusIconOf(result),
    content: (
      <>
        <CardAddress>{respondentOf(result)?.email}</CardAddress>
        {content}
      </>
    ),
  });
  return {
    Name,
    nameColumn,
    // Creates an element, so that the hook in `Status` runs in a component of its own and callers
    // may use this in loops.
    renderStatus: (result: R) => <Status {...result} />,
    card,
  };
}
