/*
 * Turns the links of a person into a list that can be sorted by the user. Links that open no
 * record are dropped first, and the non-null assertions further down rely on that. The rest are
 * sorted, and `PersonListPage` shows them with the columns and cards that `linkTable` creates.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { linkTypeOf, linkedRecordOf, usePersonLinks, type AssignedLink } from "../links/linkTypes.ts";
import { linkTable, useSortedLinks } from "../links/linkTable.tsx";
import { LinkIcon } from "./LinkIcon.tsx";
import { PersonListPage, type PagePerson } from "./PersonListPage.tsx";

type PersonLinksPageProps = { of: "users" | "candidates"; person: PagePerson; links: AssignedLink[] | null | undefined };

const noLinks: AssignedLink[] = [];
const nameOf = (link: AssignedLink) => linkedRecordOf(link)?.name ?? "";

/** Lists all surveys and tests that a person was assigned and has not answered yet, with their links. */
export function PersonLinksPage({ of, person, links }: PersonLinksPageProps) {
  const { t } = useTranslation("tokens");
  const { load } = usePersonLinks();
  const can = useCan();
  const id = person.item?.id;
  const answerable = useMemo(() => (links ?? noLinks).filter((link) => !!linkedRecordOf(link)), [links]);
  const { list, sorting } = useSortedLinks(answerable, nameOf);
  // Memoized because `PersonListPage` derives its translated columns from this array and would do
  // so again on every render if it changed.
  const { columns, card } = useMemo(
    () =>
      linkTable<AssignedLink>({
        icon: (link) => <LinkIcon link={link} />,
        nameOf,
        linkTypeOf: (link) => linkTypeOf(link)!,
        copyText: t("tokens:components.assignedLinksBox.tooltip.copyLink"),
        deletionPermissionsOf: (link) => {
          const { users, candidates } = linkTypeOf(link)!.permissions;
          // on a candidate's page, deleting a link also requires the permission to assign to employees
          return of === "users" ? [users] : [users, candidates];
        },
        // Loads the person's links again, so that the deleted one disappears. Nothing is loaded
        // while the person has no id yet.
        onDeleted: () => id && load({ section: of, id }),
      }),
    [t, of, id, load],
  );
  function urlOf(link: AssignedLink) {
    const { url, permissions } = linkTypeOf(link)!;
    // Without the permission to read the record, the link stays in the list but its row leads
    // nowhere.
    return can(permissions.read) ? `${url}/${linkedRecordOf(link)!.id}` : undefined;
  }
  return <PersonListPage {...{ of, person, list, columns, card, sorting }} page="assign" url={urlOf} />;
}
