/** Placeholder cards while a list loads. `rows` is their number. */
export const CardListSkeleton = ({ rows = 5, className = "" }: { rows?: number; className?: string }) => (
  <div aria-hidden className="flex animate-pulse flex-col gap-2">
    {Array.from({ length: rows }, (_, index) => (
      <div key={index} className={`flex h-20 items-center gap-3 rounded-lg border border-line bg-surface px-4 ${className}`}>
        <div className="size-10 flex-none rounded-full bg-skeleton" />
        <div className="flex flex-1 flex-col gap-2">
          <div className="h-3 w-2/5 rounded-sm bg-skeleton" />
          <div className="h-2 w-3/5 rounded-sm bg-skeleton" />
        </div>
      </div>
    ))}
  </div>
);

/** Placeholder cards in a grid. `rows` is the number of cards, not of grid rows. */
export const CardGridSkeleton = ({ rows: cardCount = 25 }: { rows?: number }) => (
  <div aria-hidden className="grid animate-pulse grid-cols-[repeat(auto-fill,minmax(240px,1fr))] gap-4">
    {Array.from({ length: cardCount }, (_, index) => (
      <div key={index} className="min-h-40 rounded-lg bg-skeleton" />
    ))}
  </div>
);
