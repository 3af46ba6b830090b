import type { ComponentType, ReactNode } from "react";
import type { PaletteColor } from "#common/kinds.ts";
import type { IconComponent } from "#core/feature.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { CardAddress } from "#kit/list/CardAddress.tsx";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { FaceLine } from "#kit/list/FaceLine.tsx";
import { StatusText } from "#kit/list/StatusText.tsx";
import type { RecordColumn } from "#kit/section/SectionList.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { respondentOf } from "./respondentOf.ts";

type Somebody = { name: string; avatar?: string | null };
type Answered = {
  candidate?: (Somebody & { email?: string | null }) | null;
  user?: (Somebody & { email?: string | null; position?: { name: string } | null }) | null;
};

type Options<R> = {
  /** Shown in place of a missing name. `letter` replaces the picture. */
  Nobody: ComponentType;
  letter: string;
  /** Returns the icon for the status of a result. `useWord` returns its name. */
  markOf: (result: R) => { icon: IconComponent; color: PaletteColor };
  useWord: () => (result: R) => string;
};

/** Creates the components that show the respondent and the status in lists of results. */
export function respondentRows<R extends Answered>({ Nobody, letter, markOf, useWord }: Options<R>) {
  function Face(result: R) {
    const person = respondentOf(result);
    return <InitialsAvatar text={person?.name ?? letter} fileId={person?.avatar} />;
  }
  const Name = (result: R) => respondentOf(result)?.name ?? <Nobody />;
  const Mark = (result: R) => <ActionIcon {...markOf(result)} title={useWord()(result)} />;
  const Status = (result: R) => <StatusText {...markOf(result)}>{useWord()(result)}</StatusText>;

  const name: RecordColumn<R> = {
    title: "name",
    type: "text",
    width: { xs: "1fr", md: "27fr" },
    className: "py-1",
    noTypography: true,
    line: markOf,
    content: (result) => (
      <FaceLine
        face={<Face {...result} />}
        name={<Name {...result} />}
        second={result.candidate ? result.candidate.email : result.user?.position?.name}
      />
    ),
  };
  const card = (result: R, content: ReactNode): CardListEntry => ({
    icon: <Face {...result} />,
    name: (
      <span className="flex min-w-0 items-center gap-1.5">
        <OverflowText component="span" className="text-base font-semibold text-ink">
          <Name {...result} />
        </OverflowText>
        <Mark {...result} />
      </span>
    ),
    line: markOf(result),
    content: (
      <>
        <CardAddress>{respondentOf(result)?.email}</CardAddress>
        {content}
      </>
    ),
  });
  return { Name, name, status: (result: R) => <Status {...result} />, card };
}
