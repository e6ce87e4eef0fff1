/**
 * Makes an element, assigning `properties` as DOM properties rather than attributes before
 * appending the children.
 */
export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: object = {},
  ...children: (Node | string)[]
): HTMLElementTagNameMap[Tag] {
  const made = document.createElement(tag);
  Object.assign(made, properties).append(...children);
  return made;
}
