/** Horizontal line, with space around it that makes it easy to click. */
export const Rule = () => (
  <div className="flex h-7 items-center">
    <hr className="w-full border-t border-line" />
  </div>
);
