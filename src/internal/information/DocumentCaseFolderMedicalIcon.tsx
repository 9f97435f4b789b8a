import { View } from 'react-native';
import type { SvgProps } from 'react-native-svg';
import Svg, { Path } from 'react-native-svg';

import { COLORS } from '#/design/tokens/colors';

/** From the back to the front: two sheets, the folder that holds them, and its sign. */
const SHAPES = [
  { fill: COLORS.ZRV_LIGHT_CREAM, d: 'M13 4h25a2 2 0 0 1 2 2v30H13z' },
  { fill: '#FAFAFA', d: 'M8 9h20l7 7v24H8z' },
  { fill: '#fff', d: 'M28 9v5a2 2 0 0 0 2 2h5z' },
  { fill: COLORS.ZRV_LIGHT_BLUE, d: 'M3 22a2 2 0 0 1 2-2h11l4 4h23a2 2 0 0 1 2 2v17a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2z' },
  {
    fill: COLORS.ZRV_DARK_BLUE,
    d: 'M13 3h25a3 3 0 0 1 3 3v17h2a3 3 0 0 1 3 3v17a3 3 0 0 1-3 3H5a3 3 0 0 1-3-3V22a3 3 0 0 1 3-3h2V9a1 1 0 0 1 1-1h4V4a1 1 0 0 1 1-1zm1 5h14.4l7.3 7.3.3.7v7h3V6a1 1 0 0 0-1-1H14zm-5 2v9h7.4l4 4H34v-6h-4a3 3 0 0 1-3-3v-4zm20 1.4V14a1 1 0 0 0 1 1h2.6zM5 21a1 1 0 0 0-1 1v21a1 1 0 0 0 1 1h38a1 1 0 0 0 1-1V26a1 1 0 0 0-1-1H19.6l-4-4z',
  },
  { fill: COLORS.ZRV_ORANGE, d: 'M22 28h4v4h4v4h-4v4h-4v-4h-4v-4h4z' },
  {
    fill: COLORS.ZRV_DARK_BLUE,
    d: 'M21.5 27h5a.5.5 0 0 1 .5.5V31h3.5a.5.5 0 0 1 .5.5v5a.5.5 0 0 1-.5.5H27v3.5a.5.5 0 0 1-.5.5h-5a.5.5 0 0 1-.5-.5V37h-3.5a.5.5 0 0 1-.5-.5v-5a.5.5 0 0 1 .5-.5H21v-3.5a.5.5 0 0 1 .5-.5zm.5 1v4h-4v4h4v4h4v-4h4v-4h-4v-4z',
  },
];

export function DocumentCaseFolderMedicalIcon(props: SvgProps) {
  return (
    <View>
      <Svg width={48} height={48} fill="none" {...props} viewBox="0 0 48 48">
        {SHAPES.map((shape) => (
          <Path key={shape.d} fillRule="evenodd" {...shape} />
        ))}
      </Svg>
    </View>
  );
}
