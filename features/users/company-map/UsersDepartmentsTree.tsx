import { useCallback, useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { isCurrentEmployee } from "#common/records/user.ts";
import { useReturnTo } from "#core/navigation/useReturnTo.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useDepartmentsList } from "#features/departments/public.ts";
import { useSettings } from "#features/settings/public.ts";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { ColumnLoader } from "./ColumnLoader.tsx";
import { CompanyChart } from "./CompanyChart.tsx";
import { companyId, type MapColumn, type MapColumns } from "./mapTree.ts";
import type { PersonLink } from "./MapCards.tsx";

/** Loads the departments, and the employees of those that are open, and shows them as a tree. */
export function UsersDepartmentsTree() {
  const { t } = useTranslation("users");
  // the map shows all departments, also those that a search on their own page hides
  const { list, status, load } = useDepartmentsList({ autoload: true, appliesSearch: false });
  const name = useSettings().data?.["main.name"];
  const [columns, setColumns] = useState<MapColumns>({});
  /** Index of the latest request for employees, by department. */
  const [requestIndexes, setRequestIndexes] = useState<Record<Id, number>>({ [companyId]: 0 });
  const requestMore = (id: Id) =>
    setRequestIndexes((indexes) => {
      const previous = indexes[id];
      return { ...indexes, [id]: previous === undefined ? 0 : previous + 1 };
    });
  const setColumn = useCallback((id: Id, column?: MapColumn) => setColumns((columns) => ({ ...columns, [id]: column })), []);

  const departments = useMemo(
    () =>
      list.map(({ headUser, parent, ...department }) => ({
        ...department,
        // dismissed and blocked employees lead nobody
        head: isCurrentEmployee(headUser?.status) ? headUser : null,
        parentId: parent?.id,
      })),
    [list],
  );
  const canOpenPeople = useCan()("users.information.general.other.read");
  // employees' pages link back to the map, or to the page to which the map itself links back
  const back = useReturnTo({ noUrl: "/users/company-map", noTitle: "users:pages.usersDepartmentsTree.backTo" });
  const linkTo: PersonLink = ({ id, readonly }) =>
    canOpenPeople && !readonly ? { to: `/users/${id}`, state: { returnTo: back.to, returnToTitle: back.title } } : undefined;

  if (status === "error" && !list.length) return <EmptyList isFailed onReload={load} />;
  return (
    <>
      {Object.entries(requestIndexes).map(([id, index]) => (
        <ColumnLoader key={id} department={id} requestIndex={index} onChange={setColumn} />
      ))}
      {(status === "success" || list.length > 0) && (
        <CompanyChart
          company={String(name || t("users:pages.usersDepartmentsTree.company"))}
          departments={departments}
          columns={columns}
          linkTo={linkTo}
          onOpen={(id) => {
            if (!columns[id]) requestMore(id);
          }}
          onMore={requestMore}
        />
      )}
    </>
  );
}
