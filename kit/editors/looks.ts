/** An entry that is being dragged: its copy floats, its place in the list is dashed. */
export const looks = {
  copy: "rounded-lg border border-line-raised bg-raised shadow-float",
  place: "rounded-md bg-accent-soft outline outline-dashed outline-accent-focus *:opacity-0",
};
