import { useLayoutEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { isColumnLoaded, type MapColumn } from "./mapTree.ts";
import { FoldButton, PersonCard, type PersonLink } from "./MapCards.tsx";

type PeopleColumnProps = { column: MapColumn; linkTo: PersonLink; onMore: () => void };

export function PeopleColumn({ column, linkTo, onMore }: PeopleColumnProps) {
  const { t } = useTranslation("core");
  const { people, isLoading } = column;
  const list = useRef<HTMLUListElement>(null);
  const more = useRef<HTMLButtonElement>(null);
  const asked = useRef<number>(undefined);

  // after loading more, moves the focus to the first new person, since the button is now further down
  useLayoutEffect(() => {
    if (asked.current === undefined || people.length <= asked.current) return;
    const isWaiting = [more.current, document.body].includes(document.activeElement as HTMLButtonElement);
    if (isWaiting) list.current!.children[asked.current]!.querySelector("a")?.focus();
    asked.current = undefined;
  }, [people.length]);

  return (
    <ul ref={list} className="flex flex-col gap-5">
      {people.map((person, index) => (
        <li key={person.id} className="relative">
          <PersonCard person={person} linkTo={linkTo} />
          {index === people.length - 1 && !isColumnLoaded(column) && (
            <FoldButton
              ref={more}
              label={t("core:modals.selectModal.buttonLabel.loadMore")}
              isLoading={isLoading}
              onClick={() => {
                if (isLoading) return;
                asked.current = people.length;
                onMore();
              }}
            />
          )}
        </li>
      ))}
    </ul>
  );
}
