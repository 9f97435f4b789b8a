type Styles = Partial<CSSStyleDeclaration>;

/** An element with these styles and contents. */
export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  styles: Styles,
  ...children: (Node | string)[]
): HTMLElementTagNameMap[Tag] {
  const node = document.createElement(tag);
  Object.assign(node.style, styles);
  node.append(...children);
  return node;
}

/** Opens a dialog above everything on the page. `onEscape` decides what the Escape key does. */
export function openDialog(styles: Styles, children: Node[], onEscape: () => void): HTMLDialogElement {
  const dialog = element('dialog', { border: 'none', padding: '0', ...styles }, ...children);
  dialog.addEventListener('cancel', (event) => {
    event.preventDefault();
    onEscape();
  });
  document.body.append(dialog);
  dialog.showModal();
  return dialog;
}
