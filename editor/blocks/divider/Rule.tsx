/** High enough to be clickable. */
export const Rule = () => (
  <div className="flex h-7 items-center">
    <hr className="w-full border-t border-line" />
  </div>
);
