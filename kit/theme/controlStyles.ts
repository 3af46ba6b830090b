import createCache, { type StylisElement } from "@emotion/cache";
import { StyleSheet } from "@emotion/sheet";

type Options = ConstructorParameters<typeof StyleSheet>[0];

/**
 * Keeps MUI's styles in a single block of the CSS layer "mui". Adding a layer, or a media query directly inside one, makes browsers
 * recalculate the styles of the whole page.
 */
class LayerSheet extends StyleSheet {
  private layer?: CSSLayerBlockRule;
  private readonly keyframes: StyleSheet;

  constructor(options: Options) {
    super({ ...options, speedy: true });
    this.keyframes = new StyleSheet({ ...options, speedy: true });
  }

  override insert(rule: string) {
    if (rule.startsWith("@keyframes")) return this.keyframes.insert(rule);
    if (!this.layer) {
      super.insert("@layer mui {}");
      this.layer = this.tags[0]?.sheet?.cssRules[0] as CSSLayerBlockRule;
    }
    // Media queries are nested in a rule, except in global styles, which can select <html> itself. `:where` does not change their specificity.
    const isNested = rule.startsWith("@") && !this.key.endsWith("global");
    try {
      this.layer.insertRule(isNested ? `:where(html) {${rule}}` : rule, this.layer.cssRules.length);
    } catch {
      // Browsers reject rules with the selectors of other browsers, which are not needed.
    }
  }

  override flush() {
    super.flush();
    this.keyframes.flush();
    this.layer = undefined;
  }
}

/** Adds only the prefix that current browsers need. MUI's default adds rules that most browsers reject. */
function prefixForSafari(element: StylisElement) {
  if (element.type === "decl" && element.props === "user-select") element.return = `-webkit-${element.value}${element.value}`;
}

export const controlStyles = createCache({ key: "mui", stylisPlugins: [prefixForSafari] });
controlStyles.sheet = new LayerSheet({ key: "mui", container: controlStyles.sheet.container });
