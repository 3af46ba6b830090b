/*
 * Shows the record pickers against a simulated service in three situations: a paged list, a list
 * that loads completely, and a service that is down. `Company` starts the service before it
 * renders the fields, logs each request below them and can switch the service off and on. In
 * `Paged`, the id "nobody" has no record, so the service answers with 404.
 */
import Button from "@mui/material/Button";
import { useState, type ReactNode } from "react";
import { Provider } from "react-redux";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { GalleryForm } from "../form/GalleryForm.tsx";
import { gallery } from "../gallery/gallery.ts";
import { ModalManager } from "../modal/ModalManager.tsx";
import { startGalleryService } from "./gallery/service.ts";
import { recordPickers } from "./recordPickers.tsx";

/**
 * The paths have to match keys of the service's default records. Only people are paged, which is
 * the difference between the examples `Paged` and `Whole`.
 */
const people = entityStore({
  key: "people",
  path: "/people",
  entity: "person",
  paged: true,
  select: { orderBy: "name", orderDir: "asc", filters: { status: ["active"] } },
});
const tags = entityStore({ key: "tags", path: "/tags", entity: "tag" });
/**
 * Created once outside the components. Pickers created during rendering would be new component
 * types each time, so React would remount the fields and lose their state.
 */
const People = recordPickers({ texts: "positions:components", one: "person", many: "people", hooks: entityHooks(people) });
const Tags = recordPickers({ texts: "positions:components", one: "tag", many: "tags", hooks: entityHooks(tags) });

/** Provides a store and a simulated service, which reports its requests. */
function Company({ children, startsDown = false }: { children: ReactNode; startsDown?: boolean }) {
  // The initializer keeps one store for the lifetime of the example. A direct call would create
  // another one in every render.
  const [store] = useState(() => createAppStore());
  const [requests, setRequests] = useState<string[]>([]);
  const [service, setService] = useState<ReturnType<typeof startGalleryService>>();
  const [isDown, setDown] = useState(startsDown);
  useMountEffect(() => {
    // The callback is created once but runs for every later request, so it appends to the current
    // log. The `requests` of its own render would stay empty, and each request would replace the
    // one before.
    const started = startGalleryService((request) => setRequests((before) => [...before, request]));
    // Has to precede `setService`, which renders the children, so that their first requests fail
    // too.
    started.state.isDown = startsDown;
    setService(started);
    return started.stop;
  });
  // The service reads its own flag, and the button's label reads the React state, so both change
  // together. The log is kept.
  function toggleService() {
    service!.state.isDown = !isDown;
    setDown(!isDown);
  }
  return (
    <Provider store={store}>
      <ModalManager>{service && children}</ModalManager>
      <div className="mt-4 flex items-start gap-4">
        <Button size="small" variant="outlined" onClick={toggleService}>
          {isDown ? "Service is down" : "Service is up"}
        </Button>
        <Button size="small" variant="outlined" onClick={() => setRequests([])}>
          Forget
        </Button>
        <ol aria-label="Requests" className="text-xs text-faint">
          {requests.map((request, index) => (
            <li key={index}>{request}</li>
          ))}
        </ol>
      </div>
    </Provider>
  );
}

/** The service searches, sorts and paginates. */
const Paged = () => (
  <Company>
    <GalleryForm defaultValues={{ lead: "person-987", people: ["person-987", "person-3"], gone: "nobody" }}>
      <People.SingleSelectField name="lead" label="Team lead" />
      <People.MultiSelectField label="Members" />
      <People.SingleSelectField name="gone" label="Was deleted" />
      <People.SingleSelectField name="mentor" label="Mentor" filters={{ status: ["active"], mentor: true }} />
      <People.SelectButton buttonProps={{ variant: "outlined" }} onSelect={() => {}}>
        Add employee
      </People.SelectButton>
    </GalleryForm>
  </Company>
);

/** The list loads completely; the dialog searches and sorts. */
function Whole() {
  // Each name is the form path of a field and also its key. The button removes the last row,
  // "third" first, and the remaining fields stay mounted. Only "first" starts with a value.
  const [rows, setRows] = useState(["first", "second", "third"]);
  return (
    <Company>
      <GalleryForm defaultValues={{ tags: ["core", "remote"], first: "mentor" }}>
        <Tags.MultiSelectField label="Tags" />
        {rows.map((name) => (
          <Tags.SingleSelectField key={name} name={name} label={`Tag of the ${name} row`} />
        ))}
      </GalleryForm>
      <Button onClick={() => setRows(rows.slice(0, -1))}>Remove a row</Button>
    </Company>
  );
}

/** Loading failed; the field offers to retry. */
const Down = () => (
  <Company startsDown>
    <GalleryForm defaultValues={{ tag: "mentor", tags: ["core"] }}>
      <Tags.SingleSelectField label="Tag" />
      <Tags.MultiSelectField label="Tags" />
    </GalleryForm>
  </Company>
);

export default gallery("Pickers of records", { Paged, Whole, Down }, { isSingle: true });
