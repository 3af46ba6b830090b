/** Styles while dragging: the copy floats, its original position is dashed. */
export const dragStyles = {
  copy: "rounded-lg border border-line-raised bg-raised shadow-float",
  placeholder: "rounded-md bg-accent-soft outline outline-dashed outline-accent-focus *:opacity-0",
};

/** Marks the title of a closed card that contains an error. */
export const hiddenError =
  "relative has-[.Mui-error]:before:absolute has-[.Mui-error]:before:inset-y-3 has-[.Mui-error]:before:left-[calc(var(--box-pad)-12px)] " +
  "has-[.Mui-error]:before:w-1 has-[.Mui-error]:before:rounded-sm has-[.Mui-error]:before:bg-error-line";
