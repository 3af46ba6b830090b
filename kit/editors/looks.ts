/** An entry that is being dragged: its copy floats, its place in the list is dashed. */
export const dragStyles = {
  copy: "rounded-lg border border-line-raised bg-raised shadow-float",
  place: "rounded-md bg-accent-soft outline outline-dashed outline-accent-focus *:opacity-0",
};

/** A card that is closed over a fault shows it by a tick beside its title. */
export const hiddenError =
  "relative has-[.Mui-error]:before:absolute has-[.Mui-error]:before:inset-y-3 has-[.Mui-error]:before:left-[calc(var(--box-pad)-12px)] " +
  "has-[.Mui-error]:before:w-1 has-[.Mui-error]:before:rounded-sm has-[.Mui-error]:before:bg-error-line";
