import { AddRegular, ArrowClockwiseRegular, CopyRegular, DeleteRegular, EditRegular, NoteRegular } from "@fluentui/react-icons";
import { useState } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";
import type { OrderDirection } from "#core/requests/query.ts";
import { gallery } from "../gallery/gallery.ts";
import { ActionsMenu } from "../menu/ActionsMenu.tsx";
import { PageBody } from "../page/PageBody.tsx";
import { PageTitleHeader } from "../page/PageTitleHeader.tsx";
import { positionNames } from "./gallery/records.ts";
import { SortableList } from "./SortableList.tsx";
import { SortingControl } from "./SortingControl.tsx";

type Position = { id: string; name: string; usersCount: number; note?: string };
const positions: Position[] = positionNames.map((name, index) => ({
  id: `position-${index}`,
  name,
  usersCount: (index * 7 + 4) % 23,
  note: index % 4 === 1 ? "Asked for by the customer care team" : undefined,
}));

const ends = (position: Position) => (
  <>
    {position.note && <NoteRegular fontSize={16} />}
    <span className="min-w-6 text-right">{position.usersCount}</span>
    <ActionsMenu
      id={position.id}
      items={[
        { type: "url", text: "Edit", icon: <EditRegular />, isDefault: true },
        { type: "action", text: "Copy", icon: <CopyRegular /> },
        { type: "divider" },
        { type: "action", text: "Delete", icon: <DeleteRegular />, color: "error", isDelete: true },
      ]}
    />
  </>
);

const fields = [
  { id: "name", text: "Name", field: "name" },
  { id: "created", text: "Created at", field: "created_at" },
  { id: "updated", text: "Updated at", field: "updated_at" },
];

function Dictionary() {
  const [order, setOrder] = useState<{ field: string; direction: OrderDirection }>({ field: "name", direction: "asc" });
  const turn = () => setOrder(({ field, direction }) => ({ field, direction: direction === "asc" ? "desc" : "asc" }));
  const sorted = order.direction === "asc" ? positions : positions.toReversed();
  return (
    <>
      <PageTitleHeader
        title="Positions"
        count={String(positions.length)}
        end={
          <>
            <SortingControl
              sortingFields={fields}
              orderBy={order.field}
              orderDir={order.direction}
              updateOrderDir={turn}
              updateOrder={({ field }) => (field === order.field ? turn() : setOrder({ field, direction: "asc" }))}
            />
            <ActionsMenu
              items={[
                { type: "action", icon: <ArrowClockwiseRegular />, tooltip: "Reload positions list", text: "Reload", separate: "md" },
                {
                  type: "url",
                  url: () => "/new",
                  icon: <AddRegular />,
                  tooltip: "Add position",
                  text: "Add position",
                  color: "primary",
                  separate: "md",
                },
              ]}
            />
          </>
        }
      />
      <PageBody asPaper disablePadding>
        <SortableList list={sorted} status="success" itemEndElement={ends} />
      </PageBody>
    </>
  );
}

function States() {
  const [status, setStatus] = useState<RequestStatus>("error");
  return (
    <div className="grid gap-5 md:grid-cols-2 xl:grid-cols-4">
      {(["unset", "success", "narrowed", "error"] as const).map((state) => (
        <div key={state} className="h-78 overflow-hidden rounded-lg border border-line bg-surface *:h-full">
          <SortableList
            list={[]}
            status={state === "narrowed" ? "success" : state === "error" ? status : state}
            isNarrowed={state === "narrowed"}
            onReload={() => setStatus("loading")}
          />
        </div>
      ))}
    </div>
  );
}

export default gallery("Lists of one column", { Dictionary, States });
