/*
 * Shows the employees who have a started process of the given template, each linked to their page.
 * The rows come from one of two sources: a paged list requested from the server if it supports
 * "peopleLists", or else the `assigned` array already in the template. Both sources end in the
 * same filtering and rendering, while loading states and the button for more rows apply to the
 * paged list alone.
 */
import Button from "@mui/material/Button";
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { processAssign } from "#common/records/processAssign.ts";
import { declareList } from "#core/entity/lists.ts";
import { useServerSupports } from "#core/requests/capabilities.ts";
import { useUrlOfPerson } from "#features/users/public.ts";
import { InfoRows } from "#kit/card/InfoBoxRow.tsx";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import type { ProcessEntry } from "../store.ts";

/**
 * The component passes the template id as `list`, and params turns it into the query: id 7 asks
 * for processIds 7 with processStatus "started". The `user` relation is needed because the rows
 * are built from the user's name and id.
 */
const useStartedProcesses = declareList({
  key: "processes.ofTemplate",
  record: processAssign,
  relations: ["user"],
  path: "/processes/assign",
  // a list is identified by the template
  params: (template) => ({ processIds: template, processStatus: "started" }),
  paged: true,
  initial: { orderBy: "user", orderDir: "asc" },
});

/** Lists the employees who currently have a process. Loads them page by page if the server supports this. */
export function AssignedPeople({ template }: { template: ProcessEntry }) {
  const { t } = useTranslation("core");
  const { id, assigned, startedCount } = template;
  const urlOf = useUrlOfPerson();
  // This decides the source for the whole component. The list hook below is called in either case,
  // since React hooks must run in the same order on each render; the effect is what holds back the
  // request.
  const isPaged = useServerSupports("peopleLists");
  // `background`: an error does not replace the page
  const { list, status, load, loadMore, hasMore } = useStartedProcesses({ list: id, background: true });
  // startedCount is not read inside the effect. It is a dependency so that the list loads again
  // when the number of started processes changes, for example from 3 to 4 after an assignment.
  useEffect(() => {
    if (isPaged) void load();
  }, [isPaged, load, startedCount]);

  // The server query already limits the paged list to started processes, so the status is checked
  // here for the template's own array alone. A template without that array counts as having no
  // one.
  const started = isPaged ? list : (assigned ?? []).filter((process) => process.status === "started");
  // Entries with no user or with an empty name are dropped, since a row needs a name to show.
  // flatMap keeps a returned user as one element and removes an empty array, so [Ann, none, Bob]
  // becomes [Ann, Bob].
  const people = started.flatMap(({ user }) => (user?.name ? user : []));
  // The error message and the spinner appear just while there is nothing to show. Once rows exist,
  // a reload or a failed request leaves them in place. After a successful load with no people, the
  // code goes on and renders an empty list.
  if (isPaged && people.length === 0) {
    if (status === "error") return <LoadErrorMessage retry={load} />;
    if (status !== "success") return <Spinner className="mx-auto my-2" />;
  }
  // returnToTitle is a translation key, not a finished text. It carries the "processes:" prefix
  // because this component's own `t` is bound to "core".
  const back = { returnTo: `/processes/${id}`, returnToTitle: "processes:components.fieldView.list.goBackButtonTitle" };
  return (
    <>
      <InfoRows list={people.map((user) => ({ id: user.id, text: user.name, to: urlOf(user), ...back }))} className="grid-cols-1 pl-7" />
      {isPaged && hasMore && (
        <Button fullWidth loading={status === "loading"} onClick={loadMore}>
          {t("core:modals.selectModal.buttonLabel.loadMore")}
        </Button>
      )}
    </>
  );
}
