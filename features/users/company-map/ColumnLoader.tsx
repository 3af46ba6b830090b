import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { user } from "#common/records/user.ts";
import { declareList } from "#core/entity/lists.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { companyId, type MapColumn } from "./mapTree.ts";

/** Employees by department, with a separate list for those without one. */
const usePeople = declareList({
  key: "users.map",
  path: "/users/common",
  record: user,
  paged: true,
  appendsPages: true,
  initial: { orderBy: "first_name", orderDir: "asc" },
});

const employedFilter = { status: ["active", "blocked"] };

type ColumnLoaderProps = {
  department: Id;
  /** Index of the latest request. When it increases, another page is loaded. */
  requestIndex: number;
  onChange: (department: Id, column: MapColumn | undefined) => void;
};

/** Loads the employees of a department page by page. */
export function ColumnLoader({ department, requestIndex, onChange }: ColumnLoaderProps) {
  const { t } = useTranslation("core");
  const { show } = useSnackbarInitiator();
  const { list, total, status, perPage, updateFilters, changePage, load } = usePeople({ list: department, background: true });

  useEffectOn(() => {
    updateFilters({
      ...employedFilter,
      ...(department === companyId ? { usersWithoutDepartment: true } : { departmentIds: [department] }),
    });
    // request 0 always loads the first page, even if some employees are already in the store
    changePage(requestIndex ? Math.floor(list.length / perPage) : 0);
    void load();
  }, [requestIndex]);
  useEffectOn(() => {
    const isFailed = status === "error";
    if (isFailed) show({ message: t("core:components.loadFailed.message") }, "error");
    // if nothing was loaded, opening the department again repeats the request
    const isNotLoaded = status === "unset" || (isFailed && !list.length);
    onChange(department, isNotLoaded ? undefined : { people: list, total, isLoading: status === "loading" });
  }, [list, total, status]);
  return null;
}
