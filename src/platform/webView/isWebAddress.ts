/** Whether a page may lead to it: an address of any other kind would open another app. */
export const isWebAddress = (address: string) => /^(https?|about):/i.test(address);
