/*
 * Lists the loaded employees of a department, with a button on the last card while the column
 * isn't complete. A click notes the current count and calls `onMore`, and the focus moves once the
 * longer list is rendered.
 */
import { useLayoutEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { isColumnLoaded, type MapColumn } from "./mapTree.ts";
import { FoldButton, PersonCard, type PersonLink } from "./MapCards.tsx";

type PeopleColumnProps = { column: MapColumn; linkTo: PersonLink; onMore: () => void };

export function PeopleColumn({ column, linkTo, onMore }: PeopleColumnProps) {
  const { t } = useTranslation("core");
  const { people, isLoading } = column;
  const list = useRef<HTMLUListElement>(null);
  const moreButton = useRef<HTMLButtonElement>(null);
  // Number of people before the requested page, or undefined if no request is pending.
  const previousCount = useRef<number>(undefined);

  // after loading more, moves the focus to the first new person, since the button is now further down
  useLayoutEffect(() => {
    if (previousCount.current === undefined || people.length <= previousCount.current) return;
    const focused = document.activeElement;
    // When the list grows, the button on the old last card is removed and the browser focuses the
    // body, so that also counts as not moved.
    const hasUserMovedFocus = focused !== moreButton.current && focused !== document.body;
    // After growing from 25 people, index 25 is the first new one. Without a link there is nothing
    // to focus.
    if (!hasUserMovedFocus) list.current!.children[previousCount.current]!.querySelector("a")?.focus();
    previousCount.current = undefined;
  }, [people.length]);

  return (
    <ul ref={list} className="flex flex-col gap-5">
      {people.map((person, index) => (
        <li key={person.id} className="relative">
          <PersonCard person={person} linkTo={linkTo} />
          {index === people.length - 1 && !isColumnLoaded(column) && (
            <FoldButton
              ref={moreButton}
              label={t("core:modals.selectModal.buttonLabel.loadMore")}
              isLoading={isLoading}
              onClick={() => {
                // Prevents a second click from requesting another page.
                if (isLoading) return;
                previousCount.current = people.length;
                onMore();
              }}
            />
          )}
        </li>
      ))}
    </ul>
  );
}
