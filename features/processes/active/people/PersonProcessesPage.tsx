/*
 * Shows the processes of the person whose id is in the route, framed with a title, a type switch
 * and a reload menu. The selected type is state of this page and goes both to the page's own list
 * hook and to the embedded `PersonProcesses`. The embedded component does the loading, while the
 * page reads the number of entries and the status for its frame. After a deletion the page loads
 * the person again, because the numbers in the type switch come from that record.
 */
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useParams } from "react-router";
import { useReturnTo } from "#core/navigation/useReturnTo.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useUserById } from "#features/users/public.ts";
import { CountedViews } from "#kit/list/CountedViews.tsx";
import { ListFrame } from "#kit/list/ListFrame.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { processTypes, useProcessesAssignByUser, type UserProcessType } from "./lists.ts";
import { PersonProcesses } from "./PersonProcesses.tsx";

const texts = "users:pages.assignedProcesses";

/** Lists all processes that an employee has or is responsible for. */
export function PersonProcessesPage() {
  const { t } = useTranslation("users");
  const { id = "" } = useParams();
  const { pathname } = useLocation();
  const { item, load: loadPerson } = useUserById(id);
  // A new type also changes the key inside `PersonProcesses`, so that component mounts afresh and
  // the search of the previous type is cleared.
  const [type, setType] = useState<UserProcessType>("assignProcess");
  // `PersonProcesses` below loads the list
  const { list, status, load } = useProcessesAssignByUser(id, type, { autoload: false });
  // the processes that are opened here link back to the page before this list, or else to the list
  const { to: returnTo, title: returnToTitle } = useReturnTo({ noUrl: pathname, noTitle: t("users:pages.info.goBackButtonTitle") });
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  // Without this permission the rows still appear, but they do not link to the processes.
  const canOpen = useCan()("processes.module.read");
  // Both numbers are undefined until the person is loaded; `processTypes` then turns them into 0.
  const { processAssignedCount, processAssignResponsibleCount } = item ?? {};
  // The `useMemo` inside the JSX is a hook of this component, so `PersonProcesses` must not be
  // rendered conditionally here. It keeps the `state` object the same while both of its values are
  // unchanged.
  return (
    <ListFrame
      title={t(`${texts}.pageTitle`)}
      subtitle={<GoBackButton text={t(`${texts}.goBackTitle`, { name: item?.name ?? "" })} />}
      count={list.length}
      records={{ status }}
      isTransparent={isPhone}
      maxWidth="2lg"
      tools={() => (
        <>
          <CountedViews
            views={processTypes({ assignProcess: processAssignedCount, responsibleProcess: processAssignResponsibleCount })}
            selected={type}
            onSelect={setType}
          />
          <ActionsMenu items={listTools({ list: { load, status }, reload: t(`${texts}.tooltip.reloadList`) })} color="white" />
        </>
      )}
    >
      <PersonProcesses
        userId={id}
        type={type}
        isLinked={canOpen}
        onDeleted={loadPerson}
        state={useMemo(() => ({ returnTo, returnToTitle }), [returnTo, returnToTitle])}
      />
    </ListFrame>
  );
}
