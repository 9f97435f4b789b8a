import { act, fireEvent, screen } from '@testing-library/react-native';

import { renderScreen } from '#/design/testing';

import { DynamicCardPage } from './DynamicCardPage';
import { FlatListPageContent } from './FlatListPageContent';

const row = (title: string) => ({ type: 'titleRow', key: title, title });
const titles = () => screen.queryAllByText(/^(Above|Section|First|Second|After)$/).map(({ props }) => props.children);

test.each([
  { screenRenderType: undefined, content: [row('First'), row('Second')], drawn: ['First', 'Second'] },
  {
    screenRenderType: 'cardPageFlatList',
    content: [row('First'), null, 'x', row('Second')],
    drawn: ['Above', 'First', 'Second'],
  },
  {
    screenRenderType: 'cardPageSectionList',
    content: [{ key: 'one', data: [row('First')], header: row('Section'), footer: row('After') }, 7, { data: 'none' }],
    drawn: ['Above', 'Section', 'First', 'After'],
  },
])('a page of the form $screenRenderType', ({ drawn, ...page }) => {
  renderScreen(<DynamicCardPage {...page} topContent={row('Above')} contentContainerStyle="wide" />);
  expect(titles()).toEqual(drawn);
});

test('says that it loads, also over a list, but not over a whole page that is empty', () => {
  const { unmount } = renderScreen(<DynamicCardPage isLoadingOrRefetching content={[]} />);
  expect(screen.queryByTestId('LoadingView')).toBeNull();
  unmount();
  renderScreen(<DynamicCardPage isLoadingOrRefetching screenRenderType="cardPageFlatList" content={[row('First')]} />);
  expect(screen.getByTestId('LoadingView')).toBeOnTheScreen();
});

test('the end of a list loads more once at a time, and again after a failure', async () => {
  let settle = { succeed: () => {}, fail: () => {} };
  const loadMore = jest.fn(
    () =>
      new Promise<void>((resolve, reject) => (settle = { succeed: resolve, fail: () => reject(new Error('Lost')) })),
  );
  renderScreen(<FlatListPageContent content={[row('First')]} onEndReached={loadMore} />);
  const list = screen.getByTestId('FlatListPageContent');
  const reachEnd = () => fireEvent(list, 'endReached', { distanceFromEnd: 0 });

  reachEnd();
  reachEnd();
  expect(loadMore).toHaveBeenCalledTimes(1);
  await act(async () => settle.fail());
  reachEnd();
  expect(loadMore).toHaveBeenCalledTimes(2);
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  await act(async () => settle.succeed());
  expect(screen.queryByLabelText('Loading')).toBeNull();
});

test('an empty list says so', () => {
  renderScreen(<FlatListPageContent content={[]} />);
  expect(screen.getByText('No content available')).toBeOnTheScreen();
});
