/** How texts of a kind are written: the forms refuse the same ones as the service. */
export const textFormats = {
  email: /^[^\s@]+@[^\s@]+\.[^\s@.]+$/,
  url: /^https?:\/\/[^\s/]+\S*$/i,
  color: /^#[0-9a-f]{6}$/i,
};
