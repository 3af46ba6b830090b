import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { answerableBy, openedBy, usePersonLinks, type AssignedLink } from "../links/kinds.ts";
import { linkTable, useSortedLinks } from "../links/linkTable.tsx";
import { LinkIcon } from "./LinkIcon.tsx";
import { PersonListPage, type PagePerson } from "./PersonListPage.tsx";

type PersonLinksPageProps = { of: "users" | "candidates"; person: PagePerson; links: AssignedLink[] | null | undefined };

const none: AssignedLink[] = [];
const nameOf = (link: AssignedLink) => openedBy(link)?.name ?? "";
const urlOf = (link: AssignedLink) => `${answerableBy(link)!.address}/${openedBy(link)!.id}`;

/** Lists what a person was assigned and has not answered yet, with the links. */
export function PersonLinksPage({ of, person, links }: PersonLinksPageProps) {
  const { t } = useTranslation("tokens");
  const { load } = usePersonLinks();
  const id = person.item?.id;
  const shown = useMemo(() => (links ?? none).filter(nameOf), [links]);
  const { list, sorting } = useSortedLinks(shown, nameOf);
  const { columns, card } = useMemo(
    () =>
      linkTable<AssignedLink>({
        icon: (link) => <LinkIcon link={link} />,
        nameOf,
        kindOf: (link) => answerableBy(link)!,
        copyText: t("tokens:components.assignedLinksBox.tooltip.copyLink"),
        deletionKeysOf: (link) => {
          const { users, candidates } = answerableBy(link)!.permissions;
          return of === "users" ? [users] : [users, candidates];
        },
        onDeleted: () => id && load({ section: of, id }),
      }),
    [t, of, id, load],
  );
  return <PersonListPage {...{ of, person, list, columns, card, sorting }} page="assign" url={urlOf} />;
}
