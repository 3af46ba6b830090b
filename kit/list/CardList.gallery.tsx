/*
 * Builds a gallery page for card lists, with a filled list, the states of an empty one and the
 * skeleton of a card grid.
 */
import { gallery } from "../gallery/gallery.ts";
import { CardList } from "./CardList.tsx";
import { CardGridSkeleton } from "./CardSkeletons.tsx";
import { card } from "./gallery/people.tsx";
import { makePeople } from "./gallery/records.ts";

const people = makePeople(4);
const urlOf = ({ id }: { id: string }) => `/users/${id}`;

const Cards = () => (
  <div className="max-w-92">
    <CardList list={people} status="success" configurator={card} url={urlOf} />
  </div>
);

/**
 * The list is empty in all four cases, so only the status and the filter flag decide what appears.
 * "success" occurs twice, to compare an empty list with a search that found nothing.
 */
const States = () => (
  <div className="grid gap-5 md:grid-cols-2 xl:grid-cols-4">
    {([["unset"], ["success"], ["success", true], ["error"]] as const).map(([status, isFiltered], index) => (
      <div key={index} className="h-80 overflow-hidden">
        <CardList list={[]} status={status} configurator={card} isFiltered={isFiltered} onReload={() => {}} />
      </div>
    ))}
  </div>
);

const Grid = () => <CardGridSkeleton rows={8} />;

export default gallery("Lists of cards", { Cards, States, Grid });
