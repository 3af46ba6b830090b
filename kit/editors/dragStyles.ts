/** Styles while dragging: the copy floats, its original position is dashed. */
export const dragStyles = {
  copy: "rounded-lg border border-line-raised bg-raised shadow-float",
  placeholder: "rounded-md bg-accent-soft outline outline-dashed outline-accent-focus *:opacity-0",
};
