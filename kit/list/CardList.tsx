/*
 * Renders records as a list of cards, or a skeleton or message in their place, depending on the
 * phase derived from the list's length and the request status. For each record, CardList creates a
 * memoised card, which calls the configurator for its content. The memo only helps while the props
 * keep their identity: the navigation state is stabilised here, but callers have to keep
 * `configurator` and the other callbacks stable.
 */
import { memo, useCallback, type ComponentProps, type ReactNode } from "react";
import type { To } from "react-router";
import type { RequestStatus } from "#core/requests/errors.ts";
import { CardFrame } from "../card/CardFrame.tsx";
import { nameIdOf } from "../menu/nameId.ts";
import { CardListSkeleton } from "./CardSkeletons.tsx";
import { markerColor } from "./colors.ts";
import type { ListMarker } from "./columns.ts";
import { Cover, coveredRow } from "./Cover.tsx";
import { LongList } from "./LongList.tsx";
import { EmptyList } from "./NoDataPlaceholder.tsx";
import { useListPhase } from "./useListPhase.ts";
import { useStableValue } from "./useStableValue.ts";

/** Content of a record's card. */
export type CardListEntry = {
  icon?: ReactNode;
  /** Strings are bold and truncated, other nodes unchanged. */
  name?: ReactNode;
  /** Rendered at the end of the name's line. */
  statusElement?: ReactNode;
  content?: ReactNode;
  /** Coloured line at the card's edge. */
  line?: ListMarker | null | false;
  /**
   * Overrides the defaults of the frame. Its `cardProps` are merged separately, and their class
   * name is appended instead of replacing the card's own.
   */
  cardWrapperProps?: Partial<ComponentProps<typeof CardFrame>>;
};

type CardListProps<T> = {
  list: T[];
  /** Returns the content of a record's card. */
  configurator: (record: T) => CardListEntry;
  /**
   * Passed to useListPhase with the number of records, to choose between skeleton, cards and
   * message.
   */
  status?: RequestStatus;
  /**
   * Best returns a string: an equal string leaves the memoised card alone, whereas a new object
   * renders it again.
   */
  url?: (record: T) => To | undefined;
  /** Navigation state of the cards' links. */
  state?: unknown;
  cardClassName?: string;
  /**
   * Applies to the placeholder cards only, for example to give them the height of the real ones.
   */
  skeletonClassName?: string;
  /** Unique key, if a record appears several times. */
  cardKey?: (record: T, index: number) => string;
  /** Whether a search or filters are active. */
  isFiltered?: boolean;
  onReload?: () => void;
};

/** List for narrow screens, with one card per record. */
export function CardList<T extends { id: string }>(props: CardListProps<T>) {
  const { list, configurator, status, url, cardClassName, skeletonClassName, cardKey, isFiltered, onReload } = props;
  const phase = useListPhase(list.length, status);
  // An object literal from the caller would be new on each render, and both renderCard and the
  // memoised cards depend on its identity.
  const state = useStableValue(props.state);
  const renderCard = useCallback(
    (item: T, index: number) => {
      // The key also yields the DOM id of the name, which labels the card's link. It must
      // therefore be unique, and without `cardKey` the record ids must be too.
      const key = cardKey?.(item, index) ?? item.id;
      // Passes the configurator on instead of calling it here, so that its work is skipped for
      // cards whose props are unchanged.
      return <RecordCard key={key} id={nameIdOf(key)} url={url?.(item)} className={cardClassName} {...{ item, state, configurator }} />;
    },
    [cardKey, url, state, cardClassName, configurator],
  );
  if (phase === "waiting") return <CardListSkeleton className={skeletonClassName} />;
  if (phase === "rows") return <LongList list={list} renderRow={renderCard} />;
  // Handles the remaining phases; all but "failed" count as a list without records.
  return <EmptyList isFailed={phase === "failed"} isFiltered={isFiltered} onReload={onReload} />;
}

type CardProps<T> = { id: string; item: T; configurator: (record: T) => CardListEntry; url?: To; state?: unknown; className?: string };

/**
 * Props of the wrapper come after the defaults and so take precedence. A marker without a colour
 * is blue. The name's element always exists, even without a name, because the link refers to its
 * id.
 */
function Card<T>({ id, item, configurator, url, state, className = "" }: CardProps<T>) {
  const { icon, name, statusElement, content, line, cardWrapperProps } = configurator(item);
  return (
    <li className="pb-2">
      <CardFrame
        isOpen
        disablePadding
        {...cardWrapperProps}
        cardProps={{
          ...coveredRow,
          ...cardWrapperProps?.cardProps,
          className: `relative overflow-hidden ${className} ${cardWrapperProps?.cardProps?.className ?? ""}`,
        }}
      >
        {line && <i style={{ background: markerColor(line.color ?? "blue") }} className="absolute inset-y-0 left-0 w-1" />}
        <Cover url={url} state={state} labelledBy={id} />
        <div className="flex gap-3 py-[11px] pr-1 pl-4">
          {icon && <div className="relative flex-none self-start">{icon}</div>}
          <div className="flex min-w-0 flex-1 flex-col">
            <div className="flex items-start">
              <div id={id} className={`relative min-w-0 ${typeof name === "string" ? "truncate text-base font-semibold text-ink" : ""}`}>
                {name}
              </div>
              {statusElement && (
                <div className="relative z-10 ml-auto flex h-5 flex-none items-center [--menu-icon:16px]">{statusElement}</div>
              )}
            </div>
            {content && <div className="relative pr-3">{content}</div>}
          </div>
        </div>
      </CardFrame>
    </li>
  );
}
/**
 * `memo` loses the type parameter of a generic component, and the cast restores it. Props are
 * compared shallowly, so a record changed in place would not update its card.
 */
const RecordCard = memo(Card) as typeof Card;
